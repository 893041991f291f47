import { page } from './zxPage';

const userAgent = () => page.navigator?.userAgent ?? '';

export const IsWeiXin = (): boolean => userAgent().toLowerCase().includes('micromessenger');

export const IsAndroid = (): boolean => userAgent().toLowerCase().includes('android');

/** Whether the device runs iOS. A name at the beginning of the user agent does not count. */
export const IsIOS = (): boolean => ['iPhone', 'iPad', 'iPod'].some((name) => userAgent().indexOf(name) > 0);

export const systemName = (): string => (IsAndroid() ? 'android' : IsIOS() ? 'iOS' : 'pc');

/** "2024-03-05 07:08:09", in local time. */
export function formatDateTime(ms: number): string {
  const date = new Date(ms);
  const two = (n: number) => String(n).padStart(2, '0');
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-');
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}`;
}
