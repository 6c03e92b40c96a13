import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Guest, World } from '../contract.ts';
import { LEVEL_SECONDS, LEVELS, type MatchPlan, STARTING_CHIPS } from '../data/matches.ts';
import { give } from '../hall/props.ts';
import type { Game, Result, Terms } from '../table/game.ts';
import type { Seat, Stack } from '../table/seat.ts';
import type { Table } from '../table/table.ts';
import { letterOf, type MatchResult, resultOf } from './lists.ts';

/** Played for places: everybody starts with the same chips, and whoever has none left is out. */
export class Match implements Game {
  readonly leastStack = 1;
  readonly #plan: MatchPlan;
  readonly #table: Table;
  readonly #world: World;
  readonly #began: number;
  /** Takes the chair of somebody whose match is over. Result and letter say how it has ended. */
  readonly #dismiss: (seat: Seat, result: MatchResult, letter: string) => void;

  constructor(
    plan: MatchPlan,
    table: Table,
    world: World,
    dismiss: (seat: Seat, result: MatchResult, letter: string) => void,
  ) {
    this.#plan = plan;
    this.#table = table;
    this.#world = world;
    this.#began = world.now();
    this.#dismiss = dismiss;
  }

  get terms(): Terms {
    const level = Math.floor((this.#world.now() - this.#began) / (LEVEL_SECONDS * 1000));
    const [smallBlind, ante] = LEVELS[Math.min(level, LEVELS.length - 1)];
    return { smallBlind, ante, rake: 0, tableFee: 0 };
  }

  sitDown(): Stack {
    return { chips: STARTING_CHIPS };
  }

  getUp(): void {}

  /** Also for whoever is away, or never ready. */
  isIn(): boolean {
    return true;
  }

  buyChips(): void {}

  fillUp(): void {}

  /** Two who fall in one hand are ranked by the chips that they had before it. */
  settled(results: Result[]): void {
    const fallen = results.filter(({ seat }) => seat.stack.chips === 0).sort((a, b) => a.before - b.before);
    const isOver = this.#table.seated.length - fallen.length === 1;
    for (const { seat } of fallen) this.#end(seat, isOver);
    for (const seat of this.#table.seated) {
      if (isOver) this.#end(seat, true);
      else this.tellPlace(seat.guest);
    }
  }

  /** Where a player stands among those who are left. */
  tellPlace(guest: Guest, command: string = CMD.GET_SNG_RANK): void {
    const { seated } = this.#table;
    const chips = this.#table.seatOf(guest)?.stack.chips ?? 0;
    const rank = 1 + seated.filter(({ stack }) => stack.chips > chips).length;
    guest.send(command, { rank, userCount: seated.length });
  }

  /** The last place is theirs. */
  #end(seat: Seat, isOver: boolean): void {
    const { guest } = seat;
    const rank = this.#table.seated.length;
    const prize = this.#plan.prizes[rank - 1];
    if (prize) give(guest, prize, this.#world.now());
    guest.send(CMD.GET_SNG_RANK, { rank, userCount: this.#plan.players });
    const result = resultOf(rank, isOver, prize);
    guest.send(CMD.GET_MATCH_RESULT, result);
    this.#dismiss(seat, result, letterOf(this.#plan, rank, prize));
  }
}
