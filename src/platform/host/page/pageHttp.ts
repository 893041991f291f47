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
  const blob = response instanceof Blob ? response : undefined;
  const bytes = response && !blob ? new Uint8Array(response as ArrayBuffer) : new Uint8Array();
  return {
    status,
    url,
    bytes,
    blob,
    get text() {
      return new TextDecoder().decode(bytes);
    },
  };
}

export const pageHttp: HostHttp = {
  send({ url, method = 'GET', headers = {}, body, as = 'text', timeoutMs = 0, silenceMs, onProgress }, done) {
    const request = new XMLHttpRequest();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const watchSilence = () => {
      clearTimeout(timer);
      if (silenceMs) timer = setTimeout(() => request.abort(), silenceMs);
    };
    const end = () => {
      clearTimeout(timer);
      done(answerOf(request));
    };
    try {
      request.open(method, url);
      request.responseType = as === 'bytes' ? 'arraybuffer' : as;
      request.timeout = timeoutMs;
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      request.onprogress = (event) => {
        watchSilence();
        onProgress?.(event.loaded, event.total);
      };
      // This event follows every result: success, failure or time-out. It is not sent after a cancellation.
      request.onloadend = end;
      request.send(body as XMLHttpRequestBodyInit);
      watchSilence();
    } catch {
      // An invalid address fails in the same way as one that does not answer, and not before this function has returned.
      request.onloadend = null;
      timer = setTimeout(() => done({ status: 0, text: '', bytes: new Uint8Array(), url }));
    }
    return () => {
      clearTimeout(timer);
      request.onloadend = null;
      request.abort();
    };
  },
};
