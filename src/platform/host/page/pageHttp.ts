import type { HostHttp, HttpAnswer } from '../Host';

function answerOf(request: XMLHttpRequest): HttpAnswer {
  const { response, status, responseURL: url } = request;
  if (typeof response === 'string')
    return {
      status,
      url,
      text: response,
      get bytes() {
        return new TextEncoder().encode(response);
      },
    };
  const bytes = response ? new Uint8Array(response as ArrayBuffer) : new Uint8Array();
  return {
    status,
    url,
    bytes,
    get text() {
      return new TextDecoder().decode(bytes);
    },
  };
}

export const pageHttp: HostHttp = {
  send({ url, method = 'GET', headers = {}, body, as = 'text', timeoutMs = 0, onProgress }, done) {
    const request = new XMLHttpRequest();
    const end = () => done(answerOf(request));
    try {
      request.open(method, url);
      request.responseType = as === 'bytes' ? 'arraybuffer' : 'text';
      request.timeout = timeoutMs;
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      if (onProgress) request.onprogress = (event) => onProgress(event.loaded, event.total);
      // Loaded, failed, timed out: one of them comes, and this after it. Nothing comes after a withdrawal.
      request.onloadend = end;
      request.send(body as XMLHttpRequestBodyInit);
    } catch {
      // An address that is none fails like one that does not answer, and as late.
      request.onloadend = null;
      setTimeout(() => done({ status: 0, text: '', bytes: new Uint8Array(), url }));
    }
    return () => {
      request.onloadend = null;
      request.abort();
    };
  },
};
