import { describeProperties, registerComponent, type SkinType } from './properties';

/** One step of a tween item. Skins write what it changes as attributes: `<To duration="300" x="0" alpha="1"/>`. */
export class TweenStep {
  constructor(
    /** Milliseconds. */
    public duration = 0,
    /** The values that the target has when the step is over. */
    readonly props: Record<string, unknown> = {},
  ) {}
}

/** Brings numbers from where they are to these values. */
export class ToStep extends TweenStep {
  constructor(
    duration?: number,
    props?: Record<string, unknown>,
    /** A name from `Ease`. */
    public ease = 'linear',
  ) {
    super(duration, props);
  }
}

/** Sets properties outright. */
export class SetStep extends TweenStep {
  constructor(props?: Record<string, unknown>) {
    super(0, props);
  }
}

export class WaitStep extends TweenStep {}

/** What skins may animate. Code may give any property in `props`. */
const animated: Record<string, SkinType> = {
  x: 'number',
  y: 'number',
  width: 'number',
  height: 'number',
  scaleX: 'number',
  scaleY: 'number',
  rotation: 'number',
  alpha: 'number',
  visible: 'boolean',
  value: 'number',
  source: 'string',
  text: 'string',
};

for (const name of Object.keys(animated))
  Object.defineProperty(TweenStep.prototype, name, {
    get(this: TweenStep) {
      return this.props[name];
    },
    set(this: TweenStep, value: unknown) {
      this.props[name] = value;
    },
  });

describeProperties(TweenStep, { duration: 'number', ...animated });
describeProperties(ToStep, { ease: 'string' });
registerComponent('To', ToStep);
registerComponent('Set', SetStep);
registerComponent('Wait', WaitStep);
