/**
 * Draws a decorative night scene of sky, stars, hills and water as one SVG, which assistive
 * technology and the keyboard skip. Shapes are painted in source order: the two ranges of hills
 * run down to 710 and 722, and the water, which starts at 690, covers their straight lower edges.
 * `xMidYMax slice` fills a box of any proportions and holds on to the bottom edge, so a wide box
 * loses sky first. The gradients are found by their ids, which must stay unique on the page.
 */
export function NightLandscape() {
  return (
    <svg
      className="bm-night"
      viewBox="0 0 800 900"
      preserveAspectRatio="xMidYMax slice"
      aria-hidden="true"
      focusable="false"
    >
      <defs>
        <linearGradient id="bm-night-sky" x1="0" y1="0" x2="0" y2="1">
          <stop offset="0" stopColor="#0a1c28" />
          <stop offset="0.55" stopColor="#12324a" />
          <stop offset="0.8" stopColor="#1f5a76" />
        </linearGradient>
        <linearGradient id="bm-night-water" x1="0" y1="0" x2="0" y2="1">
          <stop offset="0" stopColor="#2b7593" />
          <stop offset="0.35" stopColor="#184a63" />
          <stop offset="1" stopColor="#0c2534" />
        </linearGradient>
      </defs>
      <path fill="url(#bm-night-sky)" d="M0 0h800v900H0z" />
      <g fill="#eef2f1">
        {STARS.map(([x, y, radius]) => (
          <circle key={`${x},${y}`} cx={x} cy={y} r={radius} opacity={0.25 + radius * 0.28} />
        ))}
      </g>
      <path
        fill="#1c5069"
        d="M0 640c60-20 110-78 170-104 34-14 58 16 92 18 52 4 84-78 146-92 44-10 74 52 118 66 50 16 92-36 142-30 50 8 88 62 132 76v136H0z"
      />
      <path
        fill="#143e55"
        d="M0 676c90-10 140-62 214-66 66-4 96 40 160 40 84 0 128-74 214-74 82 0 138 58 212 66v80H0z"
      />
      <path fill="url(#bm-night-water)" d="M0 690h800v210H0z" />
      <path fill="#0e2f42" d="M0 690c120-6 190-30 262-28 50 2 84 24 138 28z" />
      <g stroke="#8fc8dc" strokeWidth="3" strokeLinecap="round" opacity="0.55">
        <path d="M470 716h96M604 716h28M430 742h36M496 742h132M520 772h64M612 772h18M466 806h22M514 806h88M548 842h40" />
      </g>
      <g stroke="#f4b860" strokeWidth="3" strokeLinecap="round" opacity="0.7">
        <path d="M514 728h58M530 756h42M540 788h26" />
      </g>
      <path fill="#081722" d="M0 900V792c44 4 78 26 132 32 84 10 150-4 226 16 78 20 120 44 178 60z" />
      <g fill="#081722">
        <path d="M56 818l18-76 18 76zM84 824l22-96 22 96zM120 832l16-66 16 66zM20 808l14-52 14 52z" />
      </g>
    </svg>
  )
}

/**
 * Each entry is x, y and radius in units of the viewBox. The radius also sets the opacity: 1.9
 * gives about 0.78 and 1.1 about 0.56. The x and y together are the React key, so no two stars may
 * share a position.
 */
const STARS = [
  [64, 92, 1.6],
  [142, 208, 1.1],
  [206, 64, 1.2],
  [268, 152, 1.8],
  [338, 44, 1.1],
  [392, 236, 1.2],
  [446, 108, 1.5],
  [520, 186, 1.1],
  [566, 58, 1.9],
  [634, 142, 1.2],
  [690, 244, 1.6],
  [732, 82, 1.2],
  [96, 320, 1.2],
  [312, 318, 1.1],
  [612, 332, 1.2],
  [764, 348, 1.1],
] as const
