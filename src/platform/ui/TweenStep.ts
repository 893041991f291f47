import { describeProperties, registerComponent, type SkinType } from './properties';

/** One step of a tween item. In skins, the properties that it changes are attributes: `<To duration="300" x="0" alpha="1"/>`. */
export class TweenStep {
  constructor(
    /** The duration in milliseconds. */
    public duration = 0,
    /** The target's values at the end of the step. */
    readonly props: Record<string, unknown> = {},
  ) {}
}

/** Moves numbers from their present values to these. */
export class ToStep extends TweenStep {
  constructor(
    duration?: number,
    props?: Record<string, unknown>,
    /** The name of a function in `Ease`. */
    public ease = 'linear',
  ) {
    super(duration, props);
  }
}

/** Sets properties at once. */
export class SetStep extends TweenStep {
  constructor(props?: Record<string, unknown>) {
    super(0, props);
  }
}

export class WaitStep extends TweenStep {}

/** The properties that skins can animate. Code can put any property into `props`. */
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
