import type { OpenDataContext } from '#core/host/MiniGameApi';
import type { rankingLayout } from '#game/ui/social/openData/rankingLayout';

type Message = Parameters<OpenDataContext['postMessage']>[0];
type Layout = ReturnType<typeof rankingLayout>;
type Element = Layout['repeat']['elements'][number];

/** The player's friends, the strongest first. */
const FRIENDS = ['Alba', 'Bram', 'Cleo', 'Dario', 'Edda', 'Finn', 'Greta', 'Hugo', 'Ines', 'Jonas'].map((nickname, i) => ({
  nickname,
  battlepower: Math.round(240_000 * 0.7 ** i),
  colour: `hsl(${36 * i} 55% 55%)`,
}));
type Friend = (typeof FRIENDS)[number];

const RANKED_A_PAGE = 7;
const INVITE_SLOTS = 3;
const PAGES = Math.ceil(FRIENDS.length / RANKED_A_PAGE);

/** The program that a host runs beside the game. It shows a ranking of the player's friends, or three friends whom he can invite. */
export class StandInOpenData implements OpenDataContext {
  /** Outside a browser the canvas has only a size. */
  readonly canvas: { width: number; height: number; getContext?(kind: '2d'): CanvasRenderingContext2D | null } =
    globalThis.document?.createElement('canvas') ?? { width: 0, height: 0 };
  readonly messages: Message[] = [];
  /** The friends whose names are on the canvas. */
  shown: string[] = [];
  /** The friends whom the player has invited. */
  readonly invited: string[] = [];

  private layout?: Layout;
  private page = 1;
  private offers = 0;

  postMessage(message: Message): void {
    const { command, uiInfo, param } = message;
    this.messages.push(message);
    if (command === 'open') this.layout = uiInfo as Layout | undefined;
    if (command === 'open') this.rank(1);
    else if (command === 'prepage') this.rank(this.page - 1);
    else if (command === 'nextpage') this.rank(this.page + 1);
    else if (command === 'refreshData') this.offer();
    else if (command === 'appointShare') this.invited.push(this.shown[Number(param)]);
    else if (command === 'close') this.begin([]);
  }

  private rank(page: number): void {
    if (!this.layout || page < 1 || page > PAGES) return;
    this.page = page;
    const { elements, repeat } = this.layout;
    const first = (page - 1) * RANKED_A_PAGE;
    const friends = FRIENDS.slice(first, first + RANKED_A_PAGE);
    const pen = this.begin(friends);
    if (!pen) return;
    for (const element of elements) draw(pen, element, 0, { curPage: page, totalPage: PAGES });
    for (const [i, friend] of friends.entries())
      for (const element of repeat.elements) draw(pen, element, i * (repeat.height + repeat.dtY), { id: first + i + 1, ...friend });
  }

  private offer(): void {
    const first = INVITE_SLOTS * this.offers++;
    const friends = Array.from({ length: INVITE_SLOTS }, (_, i) => FRIENDS[(first + i) % FRIENDS.length]);
    const pen = this.begin(friends);
    if (!pen) return;
    for (const [i, { nickname, colour }] of friends.entries()) {
      const x = ((i + 0.5) * this.canvas.width) / INVITE_SLOTS;
      disc(pen, x, 56, 48, colour);
      Object.assign(pen, { font: '24px Arial', textAlign: 'center', fillStyle: '#824C11' }).fillText(nickname, x, 118);
    }
  }

  /** Clears the canvas and notes which friends will be shown. Returns what to draw with, if the canvas can be drawn on. */
  private begin(friends: readonly Friend[]): CanvasRenderingContext2D | undefined {
    this.shown = friends.map(({ nickname }) => nickname);
    const pen = this.canvas.getContext?.('2d');
    pen?.clearRect(0, 0, this.canvas.width, this.canvas.height);
    return pen ? Object.assign(pen, { textBaseline: 'top' }) : undefined;
  }
}

/** Draws an element of a friend's row. An avatar is a disc in the friend's colour. */
function draw(pen: CanvasRenderingContext2D, element: Element, top: number, values: Record<string, string | number>): void {
  if ('circle' in element)
    disc(pen, element.x + element.width / 2, top + element.y + element.height / 2, element.width / 2, String(values.colour));
  else {
    const { font, textAlign, fillStyle, val, x, y } = element;
    const text = val.replace(/\$\{(?:data\.)?(\w+)\}/g, (_, name) => String(values[name]));
    Object.assign(pen, { font, textAlign, fillStyle }).fillText(text, x, top + y);
  }
}

function disc(pen: CanvasRenderingContext2D, x: number, y: number, radius: number, colour: string): void {
  pen.fillStyle = colour;
  pen.beginPath();
  pen.arc(x, y, radius, 0, 2 * Math.PI);
  pen.fill();
}
