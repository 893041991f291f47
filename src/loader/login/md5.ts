import md5Hex from 'blueimp-md5';

/** The MD5 digest of a text in UTF-8, as lower-case hexadecimal digits. */
export const md5 = (text: string): string => md5Hex(text);
