import { Vector2 } from './Vector2.ts';

/** Numbers by chance that come again with the same seed. */
export class Random {
  static range(min?: number, max?: number): number {
    return shared.range(min, max);
  }
  static get value(): number {
    return shared.value;
  }
  static get onUnitCircle(): Vector2 {
    return shared.onUnitCircle;
  }
  static get insideUnitCircle(): Vector2 {
    return shared.insideUnitCircle;
  }

  constructor(private seed = Date.now()) {}

  /** Without an upper end, or with 0 for it, up to 1. */
  range(min = 0, max = 1): number {
    this.seed = (this.seed * 9301 + 49297) % 233280;
    return min + (this.seed / 233280) * ((max || 1) - min);
  }

  get value(): number {
    return this.range();
  }

  get onUnitCircle(): Vector2 {
    const angle = (this.range(0, 360) * Math.PI) / 180;
    return new Vector2(Math.cos(angle), Math.sin(angle));
  }

  get insideUnitCircle(): Vector2 {
    return this.onUnitCircle.multiply(this.value);
  }
}

const shared = /* @__PURE__ */ new Random();
