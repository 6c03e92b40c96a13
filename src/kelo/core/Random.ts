import { Vector2 } from './Vector2.ts';

/** Numbers by chance that come again with the same seed. */
export class Random {
  constructor(private seed = Date.now()) {}

  range(min = 0, max = 1): number {
    this.seed = (this.seed * 9301 + 49297) % 233280;
    return min + (this.seed / 233280) * (max - min);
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
