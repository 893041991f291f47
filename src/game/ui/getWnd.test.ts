import { expect, it } from 'vitest';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { enterWindow, registerWindow } from '#core/window/WND_INFO';
import { getWnd, getWndClass, registerController } from './getWnd';

class Built extends UIBase {
  static get Ins(): Built {
    return singleton(this);
  }
}

class StandIn {
  static get Ins(): StandIn {
    return singleton(this);
  }

  Open(): string {
    return 'opened';
  }
}

it('finds built windows and stand-ins by name, and only the built ones can get an id', () => {
  registerWindow('Built', Built, {});
  registerController('StandIn', StandIn);
  expect(getWnd<Built>('Built')).toBe(Built.Ins);
  expect(getWnd<StandIn>('StandIn').Open()).toBe('opened');
  expect(getWndClass<typeof StandIn>('StandIn')).toBe(StandIn);
  expect([enterWindow(1, 'Built'), enterWindow(2, 'StandIn')]).toEqual([true, false]);
});

it('lets a test do without the windows that it has not loaded', () => {
  expect(getWnd<StandIn>('NotLoaded').Open()).toBeUndefined();
});
