export interface FontLook {
  /** From top to bottom. */
  fill: readonly string[];
  line: string;
}

/** The numbers and words of battles, by the names that the constants give their fonts. */
export const battleFontLooks: Readonly<Record<string, FontLook>> = {
  dmg_hit_fnt: { fill: ['#ffffff', '#ffe0c0'], line: '#7a1c10' },
  dmg_skill_fnt: { fill: ['#fff2b0', '#ffa02e'], line: '#7a2b00' },
  dmg_critical_fnt: { fill: ['#ffe07a', '#ff3a1a'], line: '#4a0808' },
  dmg_heal_fnt: { fill: ['#f0ffd0', '#5ad83a'], line: '#1d4c12' },
  dmg_shield_fnt: { fill: ['#ffffff', '#6ac0ff'], line: '#14306e' },
  dmg_miss_fnt: { fill: ['#ffffff', '#a8b8d8'], line: '#2a3450' },
};
