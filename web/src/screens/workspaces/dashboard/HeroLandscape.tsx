/**
 * Draws the scenery of the dashboard hero as three pictures: hills with water, glints, and a shore
 * with spruces and a cabin. Only the hills stretch to fit any box; the other two keep their
 * proportions.
 */
const SPRUCE = 'M0 0l5 11h-2l5 11h-2.5l6 13h-23l6-13H-8l5-11h-2z'

/**
 * Each entry holds the x and y of the tip and the scale. The path is 35 units high, so a tree ends
 * at y + 35 × scale: 45 for the first, 47.5 for the last. Change y along with the scale to keep
 * the feet near the shore. The x is also the React key and must be unique.
 */
const SPRUCES = [
  [8, 10, 1],
  [22, 2, 1.25],
  [37, 14, 0.9],
  [50, 20, 0.75],
  [112, 30, 0.5],
]

/** Hills around a lake. `DashboardHero` shows the sun in the gap between the hills. */
export function HeroLandscape() {
  return (
    <>
      <svg
        className="bm-hero-hills"
        viewBox="0 0 1000 100"
        preserveAspectRatio="none"
        aria-hidden="true"
        focusable="false"
      >
        <path
          className="bm-hill-far"
          d="M0 46C50 40 90 18 150 16s96 26 150 24 92-32 158-26 110 44 190 48c50 2 90 0 120 0 70 0 110-24 160-34 34-6 54-2 72 4v68H0z"
        />
        <path
          className="bm-hill-near"
          d="M0 54c70-10 120-14 190-4s130 18 220 16c70-2 120 2 170 4H0zM1000 42c-40 2-70 12-100 20s-40 8-70 8h170z"
        />
        <path className="bm-hero-water" d="M0 68h1000v32H0z" />
      </svg>
      <svg className="bm-hero-glints" viewBox="0 0 120 32" aria-hidden="true" focusable="false">
        <path d="M38 6h44M28 13h22M58 13h34M44 20h40M34 27h12M54 27h20" />
      </svg>
      <svg className="bm-hero-shore" viewBox="0 0 200 64" aria-hidden="true" focusable="false">
        <path d="M0 64V44c26-4 66-4 100 2 36 6 70 12 100 18z" />
        {SPRUCES.map(([x, y, scale]) => (
          <path key={x} d={SPRUCE} transform={`translate(${x} ${y}) scale(${scale})`} />
        ))}
        <path className="bm-hero-cabin" d="M72 36h22v12H72z" />
        <path d="M69 37l14-10 14 10z" />
        <path className="bm-hero-window" d="M77 39h4v4h-4zM85 39h4v4h-4z" />
      </svg>
    </>
  )
}
