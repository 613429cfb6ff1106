/*
 * Builds the CSS rules that set each page style apart and puts them, compacted, under the style's
 * name. The templates are filled in once, when the module loads, with sizes from the helpers. Many
 * selectors in them are equally strong, so the order of the lines decides. Colours such as
 * `--accent` are custom properties that the page has to define.
 */
import type { PageStyle } from '../../document/pageTheme.ts'
import { compact, fluid, fluidHeading } from './cssHelpers.ts'

/**
 * Capitals with accents, such as Å, need more line height, or the accents would run into the line above. English hardly
 * uses them.
 */
const capitals = ':is(.h1,.h2,.h3):not(:lang(en)){line-height:1}'

/**
 * `.ft` must follow `.lk`: both are a single class, so only the order gives featured links their
 * filled background.
 */
const minimal = `
.lk{border:1.5px solid var(--text);background:none}
.ft{border-color:var(--accent);background:var(--accent)}
.av{border:6px solid var(--surface);box-shadow:0 0 0 1px var(--line)}
.so>*{border:1px solid var(--line2);background:none}
@media(hover:hover){.pg .lk:hover{border-color:var(--accent);background:var(--accent);color:var(--on-accent)}
.pg .lk:hover small{color:inherit;opacity:.7}}
`

/**
 * `capitals` has to follow the rule for `.hero-cv .h1`: both weigh two classes, so placed earlier,
 * its line height of 1 would lose to .86. `sport` needs the same order. The arrow's `content` is
 * set twice, because a browser that can't read the form with an alternative text keeps the first.
 */
const photo = `
.hero-cv .h1{font-size:${fluidHeading(56, 19, 112)};line-height:.86}
.hero-cv .lede{color:var(--text);opacity:.86}
${capitals}
.lk{align-items:flex-start;padding:16px 56px 16px 22px;border-radius:min(var(--btn-r),36px);text-align:start}
.lk::after{position:absolute;top:50%;right:22px;content:"→";content:"→"/"";font-size:1.25rem;line-height:1;
  transform:translateY(-50%);transition:transform .18s}
.ps{gap:3px}
.ps>*{border-radius:4px}
@media(hover:hover){.lk:hover::after{transform:translate(4px,-50%)}}
`

/**
 * The radii draw an arch: in a picture of 300 by 400px, the upper corners are 150px wide and 160px
 * high and meet in the middle.
 */
const studio = `
.ey{font:italic 400 1.1875rem/1.4 var(--display);letter-spacing:0;text-transform:none}
.hero-sp .hm>*{border-radius:50% 50% var(--r) var(--r)/40% 40% var(--r) var(--r)}
.fmw{border:0;background:var(--accent);color:var(--on-accent)}
.fmw .lede,.fine{color:inherit;opacity:.82}
.fm input{border-color:transparent;background:var(--surface)}
.fm input:focus{border-color:currentColor;outline-color:currentColor}
.fm .btn{border-color:var(--text);background:var(--text);color:var(--bg)}
blockquote{font-style:italic}
`

/**
 * `display:table` makes the eyebrow as narrow as its text but leaves it on its own line, so auto
 * margins can centre it.
 */
const editorial = `
.h1{font-size:${fluidHeading(44, 12, 'var(--h1)')};line-height:.98}
.ey{display:table;padding:6px 10px;background:var(--hl);color:var(--hl-t);letter-spacing:.12em}
.c .ey,.hero-ct .ey{margin-inline:auto}
.hero-sp .hm{padding:18px}
.hero-sp .hm>*{border-bottom:2px solid var(--line);aspect-ratio:3/4;box-shadow:0 40px 60px -30px rgba(0,0,0,.4);
  transform:rotate(-2.5deg)}
.cb{fill:var(--hl)}
.cm{stroke:var(--hl-t)}
.rows li,.rows li:last-child,.fq details,.fq details:last-child{border-color:var(--text)}
.qt{padding:4px 0 4px 26px;border-left:3px solid var(--accent)}
.qt::before{content:none}
.fmw{border:2px solid var(--text);box-shadow:8px 8px 0 var(--text)}
`

/**
 * The ring around buttons leaves out `.s2`, the class that `renderButton` gives to secondary ones.
 */
const launch = `
.h1{font-size:${fluidHeading(46, 13, 'var(--h1)')};line-height:.95}
.hero-ct{padding-top:${fluid(40, 12, 120)}}
.ey{display:inline-flex;align-items:center;gap:9px;max-width:100%;padding:7px 14px;border:1px solid var(--line2);
  border-radius:99px;color:var(--text);letter-spacing:.1em}
.ey::before{flex:none;width:7px;height:7px;border-radius:50%;background:var(--accent);content:""}
.card{background:linear-gradient(var(--surface),var(--bg))}
.fig img,.hero-ct .hm>*{box-shadow:0 40px 120px -40px var(--accent)}
.btn:not(.s2){box-shadow:0 0 0 6px var(--glow)}
`

/**
 * The form swaps `--text` and `--bg`. Its inputs inherit the swapped colour, so `currentColor`
 * stays visible as their focus outline, and the button swaps back.
 */
const calm = `
.h1{font-weight:500;letter-spacing:-.01em}
.hero-sp .hm>*{border-radius:50%;aspect-ratio:1}
.card{padding:22px 0 10px;border:0;border-top:1px solid var(--text);border-radius:0;background:none}
.card .m{font-family:var(--body);font-size:.75rem;letter-spacing:.14em;text-transform:uppercase}
.qt{padding-top:44px;text-align:center}
.qt::before{right:0;left:0}
.fmw{border:0;background:var(--text);color:var(--bg)}
.fmw .lede,.fine{color:inherit;opacity:.75}
.fm input{border-color:var(--scrim);background:none;color:inherit}
.fm input:focus{border-color:currentColor;outline-color:currentColor}
.fm .btn{border-color:var(--bg);background:var(--bg);color:var(--text)}
`

/** Without `opacity`, a thin line of the photo shows along the hero's slanted edge. */
const sport = `
.h1,.h2{font-style:italic}
.hero-cv{clip-path:polygon(0 0,100% 0,100% calc(100% - min(8%,9vw)),0 100%);opacity:.999}
.hero-cv .hb{padding-bottom:calc(9vw + 16px)}
.hero-cv .h1{font-size:${fluidHeading(58, 17, 120)};line-height:.86}
${capitals}
.ey{display:table;padding:6px 10px;background:var(--accent);color:var(--on-accent);font-weight:800;
  transform:skewX(-8deg)}
.c .ey,.hero-ct .ey{margin-inline:auto}
.btn{font-style:italic;font-weight:800;letter-spacing:.06em;text-transform:uppercase}
.st li{border-top:3px solid var(--accent)}
.st li::before{font-style:italic}
.fmw{border:2px solid var(--accent)}
`

/**
 * The frame is a ring of 10px over one of 11px, so 1px of the lower one shows, and the padding
 * leaves room for both. The second `.rows` rule must stay below the shared one that it overrides.
 */
const menu = `
.h1{line-height:1.02}
.ey{font-family:var(--display);letter-spacing:.2em}
.hero-sp .hm{padding:11px}
.hero-sp .hm>*{box-shadow:0 0 0 10px var(--surface),0 0 0 11px var(--line2)}
.mn,.rows{padding:10px 26px;border:1px solid var(--line);border-radius:var(--r);background:var(--surface)}
.mn li+li{border-top:1px dashed var(--line2)}
.rows{padding:6px 24px;border:2px dashed var(--line2)}
.rows li:first-child{border-top:0}
.rows li:last-child{border-bottom:0}
`

/**
 * From 520px of container width, the form has two columns. The second label takes the whole first
 * row, so the first label and the button share the row below, lined up at their lower edges.
 */
const letter = `
.hero-av{align-items:flex-start;text-align:start}
.av,.av-i{width:64px;height:64px;margin-bottom:28px;font-size:24px}
.hero-av .h1{font-size:${fluidHeading(34, 8, 54)};line-height:1.08}
.hero-av .lede{max-width:none}
.fmw{padding:28px 0;border:solid var(--text);border-width:1px 0;border-radius:0;background:none}
@container(min-width:520px){.fm{grid-template-columns:minmax(0,1fr) auto;align-items:end}
.fm .btn{width:auto;margin:0}
.fm label:nth-of-type(2){grid-row:1;grid-column:1/-1}}
.ck svg{width:18px;height:18px;margin-top:5px}
.cb{fill:none}
.cm{stroke:var(--accent)}
.ck .t{font-weight:400;text-decoration:underline var(--line2);text-underline-offset:.25em}
`

/**
 * The lines beside the eyebrow take 80px of its width, twice 28px and a gap of 12px, and
 * `flex:none` stops long texts from squeezing them.
 */
const night = `
.hero-ct{padding-top:${fluid(56, 18, 160)}}
.h1{font-size:${fluidHeading(48, 14, 'var(--h1)')};line-height:.95;letter-spacing:-.02em}
.ey{display:inline-flex;align-items:center;gap:12px;max-width:100%;letter-spacing:.32em}
.ey::before,.ey::after{flex:none;width:28px;height:1px;background:currentColor;content:""}
.fmw{padding:12px 0;border:0;border-radius:0;background:none;text-align:center}
.fm input{border-width:0 0 1px;border-radius:0;background:none;text-align:center}
.fm label{color:var(--muted);font-size:.6875rem;font-weight:500;letter-spacing:.14em;text-transform:uppercase}
.so>*{border:1px solid var(--line);background:none}
`

/**
 * `compact` puts nothing in place of a line break, so a template must not break where CSS needs a
 * space: `.fmw` and `.btn` on two lines would become `.fmw.btn`. The cast hides gaps from the
 * compiler: a style added to `PageStyle` but not here would give `undefined`.
 */
export const styleCss = Object.fromEntries(
  Object.entries({ minimal, photo, studio, editorial, launch, calm, sport, menu, letter, night }).map(
    ([style, css]) => [style, compact(css)],
  ),
) as Record<PageStyle, string>
