import type { ClipSource } from '#world/anim/clipFiles';

const LINE = 'stroke="#2a1636" stroke-width="4" stroke-linejoin="round"';

/** A merchant cat in a cloak that sways and tosses a coin. The origin is between its feet. */
export const shopkeeper: ClipSource = {
  frameRate: 12,
  frames: 18,
  draw(share) {
    const sway = Math.sin(share * 2 * Math.PI);
    const toss = Math.sin(share * Math.PI);
    const eyes = share > 0.88 ? 1 : 7;
    return {
      box: [-95, -200, 85, 4],
      svg: `
        <path d="M-58 0 Q-56 -84 0 -90 Q56 -84 58 0Z" fill="#7a3fb8" ${LINE}/>
        <path d="M-16 0 L0 -80 L16 0Z" fill="#ffd45e" ${LINE}/>
        <g transform="rotate(${(4 * sway).toFixed(1)} 0 -80)">
          <path d="M-48 -130 L-46 -178 L-14 -154 L14 -154 L46 -178 L48 -130 Q56 -76 0 -76 Q-56 -76 -48 -130Z" fill="#fff0d8" ${LINE}/>
          <path d="M-40 -166 L-24 -153 L-40 -144Z M40 -166 L24 -153 L40 -144Z" fill="#f59aa8"/>
          <path d="M-17 -152 L-13 -180 L13 -180 L17 -152Z" fill="#d8403a" ${LINE}/>
          <ellipse cx="-20" cy="-120" rx="5" ry="${eyes}" fill="#2a1636"/><ellipse cx="20" cy="-120" rx="5" ry="${eyes}" fill="#2a1636"/>
          <circle cx="-33" cy="-104" r="7" fill="#f9c0b8"/><circle cx="33" cy="-104" r="7" fill="#f9c0b8"/>
          <path d="M-12 -103 Q-6 -94 0 -106 Q6 -94 12 -103" fill="none" stroke="#2a1636" stroke-width="3" stroke-linecap="round"/>
        </g>
        <circle cx="-64" cy="-52" r="14" fill="#fff0d8" ${LINE}/><circle cx="46" cy="-36" r="14" fill="#fff0d8" ${LINE}/>
        <ellipse cx="-72" cy="${(-80 - 70 * toss).toFixed(1)}" rx="14" ry="${(4 + 10 * Math.abs(sway)).toFixed(1)}" fill="#ffd030" ${LINE}/>`,
    };
  },
};
