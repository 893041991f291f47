import { posix, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { gGameCfg } from '#core/host/GameCfg';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { collectRoads } from '#world/game/testing/road';
import { type Road, walk } from '#world/game/testing/walk';
import { fallbackRecord } from '../../src/boot/HostRecord';
import { Camera, type Shot } from './Camera';
import type { Studio } from './Studio';
import { pathsOfFiles } from './takeStill';

/** The size of a screen, in pixels of the page. */
export interface Screen {
  readonly width: number;
  readonly height: number;
}

function resetGame(): void {
  useTestHost();
  resetAll();
}

/** The limits for the stage's size from the host pages, and the width for which battles are designed. */
const { stdWidth, minWidth, maxWidth, minHeight, maxHeight } = fallbackRecord();
const pageRecord = { stdWidth, minWidth, maxWidth, minHeight, maxHeight };

/** The roads of each file are kept, because a module only runs once in a process. */
const roadsByFile = new Map<string, Road[]>();

export async function roadsOf(file: string): Promise<Road[]> {
  const roads = roadsByFile.get(file) ?? (await collectRoads(() => import(/* @vite-ignore */ pathToFileURL(resolve(file)).href)));
  roadsByFile.set(file, roads);
  return roads;
}

/** Walks roads on one screen. Texts have the same widths as in the browser, and a camera watches the wanted windows. */
export class Tour {
  /** A message for each road that has failed. */
  readonly failures: string[] = [];
  private readonly camera: Camera;
  private readonly stage: Screen;

  constructor(
    private readonly studio: Studio,
    private readonly wanted: ReadonlySet<string>,
    screen: Screen,
  ) {
    resetGame();
    gGameCfg.Set(pageRecord);
    const { stageWidth, stageHeight } = ZXScreenAdapter.Ins.calculateStageSize('showAll', screen.width, screen.height);
    this.stage = { width: stageWidth, height: stageHeight };
    this.camera = new Camera(wanted, (character, face) => studio.hasGlyph(character, face));
  }

  get shots(): Shot[] {
    return [...this.camera.shots.values()];
  }

  hasSeen(name: string): boolean {
    return this.camera.shots.has(name);
  }

  async follow(road: Road): Promise<void> {
    if (road.opens && !this.wanted.has(road.opens)) return;
    resetGame();
    testHost.text.width = (text, face) => this.studio.widthOf(text, face);
    const { send } = testHost.http;
    testHost.http.send = (request, done) =>
      send(request, (answer) => {
        if (answer.bytes) pathsOfFiles.set(answer.bytes, posix.normalize(request.url.split('?')[0]));
        done(answer);
      });
    const { page } = road.start;
    const start = { ...road.start, page: { stage: this.stage, ...page, record: { ...pageRecord, ...page?.record } } };
    await walk({ ...road, start }, this.camera).catch((error: Error) => this.failures.push(`${road.title}: ${error.message.trim()}`));
  }
}
