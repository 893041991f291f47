import type { MiniGameRecorder, MiniGameRecorderManager } from '#core/host/MiniGameApi';

type Listener = (result: { duration: number; videoPath: string }) => void;

/** A stand-in for the recorders of the two hosts that have one. It records nothing, and only numbers its clips. */
export class StandInRecorder implements MiniGameRecorder, MiniGameRecorderManager {
  state: 'idle' | 'recording' | 'paused' = 'idle';

  private clips = 0;
  private readonly listeners: [event: string, Listener][] = [];

  isFrameSupported(): boolean {
    return true;
  }

  on(event: string, listener: Listener): void {
    this.listeners.push([event, listener]);
  }

  onStop(listener: Listener): void {
    this.on('stop', listener);
  }

  start(): void {
    this.state = 'recording';
    this.clips++;
  }

  async pause(): Promise<void> {
    this.state = 'paused';
  }

  async resume(): Promise<void> {
    this.state = 'recording';
  }

  async stop(): Promise<void> {
    this.end('stop');
  }

  async abort(): Promise<void> {
    this.end('abort');
  }

  private end(how: string): void {
    this.state = 'idle';
    for (const [event, listener] of this.listeners) if (event === how) listener({ duration: 0, videoPath: `clip${this.clips}.mp4` });
  }
}
