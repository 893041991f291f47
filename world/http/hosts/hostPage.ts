/** Runs before the boot script of "wechat.html", "tiktok.html" and "qq.html", and makes the stand-in of that host. */
import { HOSTS, type HostKind, StandInHost } from './StandInHost';

const AVATAR = 'resource/loading/res/login01_tvmq.jpg';
const STYLE = 'position:fixed;z-index:9;border:2px dashed #fff;border-radius:10px;color:#fff;background:#0006;font:12px sans-serif';

const kind = (Object.keys(HOSTS) as HostKind[]).find((name) => location.pathname.includes(name)) ?? 'wechat';
const host = new StandInHost(kind);
host.profile.avatarUrl = new URL(AVATAR, location.href).href;
Object.assign(globalThis, { [HOSTS[kind].name]: host, standInHost: host });

function addButton(label: string, place: string, press: () => void): HTMLElement {
  const button = Object.assign(document.createElement('button'), { textContent: label, onclick: press });
  button.style.cssText = `${STYLE};${place}`;
  return document.body.appendChild(button);
}

let drawn: HTMLElement[] = [];
host.onButtons = () => {
  for (const button of drawn) button.remove();
  // The game gives positions relative to the corner of its canvas.
  const corner = document.querySelector('canvas')?.getBoundingClientRect() ?? { x: 0, y: 0 };
  drawn = [...host.buttons].map(({ kind: name, style: { left, top, height, width = height }, press }) =>
    addButton(name, `left:${corner.x + left}px;top:${corner.y + top}px;width:${width}px;height:${height}px`, press),
  );
};

// At this edge, the game's main screen has only landscape.
const EDGE = 'right:0;top:42%;padding:4px 1px;writing-mode:vertical-rl';
if (kind === 'wechat') addEventListener('load', () => addButton('live on/off', EDGE, () => host.setLive(!host.isLive)));
