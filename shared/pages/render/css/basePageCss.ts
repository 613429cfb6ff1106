/*
 * Builds the stylesheet that pageCss puts on a page right after the custom properties of the
 * theme. Each constant holds the rules for one group of elements, and they are joined in a fixed
 * order, since of two equally specific rules the later one wins. Colours, fonts, corners and
 * widths come in through properties such as --accent and --r, so the text is the same for each
 * theme. compact removes line breaks together with the indentation after them, so a rule may only
 * be broken where CSS needs no space, such as after a semicolon or comma.
 */
import { cardShape, compact, fluid, fluidHeading, fluidText, formShape } from './cssHelpers.ts'

/**
 * --w is inherited as the text "1cqi" and only becomes a length where it is used, so inside .pg it
 * is one percent of the content width of .pg. In browsers without container units it stays 1vw.
 * Likewise, 100svh replaces 100vh only where it is known. The body clips sideways overflow because
 * .hero-cv spreads to 100vw, which can include the width of a scroll bar. .wide must follow .b to
 * lift its maximum width.
 */
const page = `
:root{--w:1vw;-webkit-text-size-adjust:100%;text-size-adjust:100%;scroll-behavior:smooth;scroll-padding-top:20px;
  overflow-x:hidden}
@supports(width:1cqi){.pg{--w:1cqi}}
*,::before,::after{box-sizing:border-box}
body{display:flex;flex-direction:column;min-height:100vh;min-height:100svh;margin:0;overflow-x:clip;
  background:var(--bg);color:var(--text);font:1.0625rem/1.6 var(--body);word-break:break-word;
  -webkit-font-smoothing:antialiased;-moz-osx-font-smoothing:grayscale}
img{display:block;max-width:100%;height:auto}
a{color:inherit;text-underline-offset:.2em;text-decoration-thickness:1px}
h1,h2,h3,p,figure,blockquote,ul,ol{margin:0;padding:0;list-style:none}
:root :focus-visible{outline:3px solid var(--text);box-shadow:0 0 0 6px var(--bg)}
.pg{container-type:inline-size;flex:1 0 auto;width:100%;max-width:var(--maxw);margin:0 auto;
  padding:var(--padt) 20px 24px}
.b{max-width:var(--col);margin:0 auto var(--gap)}
.wide{max-width:none}
`

/**
 * The heading sizes follow the width of the page: with 500px of content, .h1 asks for 11 * 5px =
 * 55px, which stays if --h1 is 64px, while 300px of content gives 33px, raised to the minimum of
 * 38px. The margin of ".hd+.tx" makes up for the block gap above it: with a --gap of 30px it is
 * -14px, which together with a bottom margin of 30px leaves 16px.
 */
const type = `
.ey{display:block;margin-bottom:14px;color:var(--accent-text);font:600 .75rem/1.4 var(--body);letter-spacing:.16em;
  text-transform:uppercase}
.h1,.h2,.h3{font-family:var(--display);font-weight:var(--dw);letter-spacing:var(--dls);text-transform:var(--dtt);
  line-height:var(--dlh);text-wrap:balance}
.h1{font-size:${fluidHeading(38, 11, 'var(--h1)')}}
.h1:empty{display:none}
.h2{font-size:${fluidHeading(28, 6.4, 'var(--h2)')}}
.h3{font-size:${fluidText(20, 4, 24)};line-height:1.2}
.lede{margin-top:16px;color:var(--muted);font-size:${fluidText(17, 3.4, 20)};line-height:1.55}
.tx p{text-wrap:pretty}
.tx p+p{margin-top:1em}
.tx.l{font-size:${fluidText(19, 3.6, 23)};line-height:1.5}
.c{text-align:center}
.c .lede{margin-inline:auto}
.hd+.tx{margin-top:calc(16px - var(--gap))}
.bh{margin-bottom:20px}
`

/**
 * .s2 has the same specificity as .btn, so it must come later to turn the filled button into an
 * outlined one. It keeps the 2px border, so both kinds have the same size. The transitions are
 * also set here for .lk and the children of .so, whose hover effects are in the pointer rules.
 */
const buttons = `
.btn{display:inline-flex;align-items:center;justify-content:center;gap:.5em;max-width:100%;min-height:54px;
  padding:10px 30px;border:2px solid var(--accent);border-radius:var(--btn-r);background:var(--accent);
  color:var(--on-accent);font:650 1rem/1.2 var(--body);letter-spacing:var(--bls);text-transform:var(--btt);
  text-align:center;text-decoration:none;cursor:pointer}
.s2{border-color:var(--line2);background:none;color:var(--text)}
.btn,.lk,.so>*{transition:transform .18s,box-shadow .18s,border-color .18s,background-color .18s,color .18s}
.cta{margin-top:28px}
.bt{text-align:center}
.bt.l{text-align:start}
`

/** `.hb::before` is an overlay as tall as the text, so that long texts on a cover photo stay readable. */
const heroes = `
.hero{position:relative}
.hm:empty{display:none}
.hero-av{display:flex;flex-direction:column;align-items:center;padding-top:8px;text-align:center}
.hero-av>*{max-width:100%}
.hero-av .h1{font-size:${fluidHeading(28, 7, 40)}}
.hero-av .lede{max-width:34ch;margin-top:10px}
.av,.av-i{flex:none;width:112px;height:112px;margin-bottom:22px;border-radius:50%}
.av{background:var(--surface);object-fit:cover}
.av-l{flex:none;width:auto;height:96px;max-width:min(100%,280px);margin-bottom:22px;object-fit:contain}
.av-i{display:grid;place-content:center;background:var(--accent);color:var(--on-accent);
  font:700 40px/1 var(--display)}
.hero-ct{padding:${fluid(24, 8, 72)} 0 ${fluid(8, 4, 32)};text-align:center}
.hero-ct .lede{max-width:40ch;margin-inline:auto}
.hero-ct .hm{margin-top:40px}
.hero-ct .hm>*,.hero-sp .hm>*{width:100%;aspect-ratio:16/9;border-radius:var(--r);object-fit:cover}
.hero-sp{display:grid;grid-template-columns:minmax(0,1fr);gap:32px;align-items:center}
.hero-sp .hm>*{aspect-ratio:4/5}
@supports not (width:1cqi){.hero-sp .hm{max-width:480px}}
@container(min-width:760px){.hero-sp{grid-template-columns:minmax(0,1.05fr) minmax(0,.95fr);gap:64px;
  padding:24px 0}}
.hero-cv{display:grid;grid-template-columns:minmax(0,1fr);align-items:end;isolation:isolate;
  margin-inline:calc(50% - 50vw);padding-inline:calc(50vw - 50%)}
.hero-cv:first-child{margin-top:calc(-1*var(--padt))}
.hero-cv>*{grid-area:1/1}
.hero-cv .hm{position:relative;z-index:-1;align-self:stretch;min-height:min(84vh,760px);
  margin-inline:calc(50% - 50vw)}
.hero-cv .hm>*{position:absolute;width:100%;height:100%;object-fit:cover}
.hero-cv .hm::after{content:"";position:absolute;inset:0 0 -1px;
  background:linear-gradient(transparent 30%,var(--scrim) 72%,var(--bg))}
.hero-cv .hb{position:relative;padding:120px 0 clamp(8px,3vw,24px)}
.hero-cv .hm:empty+.hb{padding-top:var(--padt)}
.hm:empty+.hb::before{display:none}
.hero-cv .hb::before{content:"";position:absolute;z-index:-1;inset:0 calc(50% - 50vw);opacity:.85;
  background:linear-gradient(transparent,var(--bg) 120px);
  -webkit-mask:linear-gradient(90deg,#000 max(50% + 100px,740px),transparent max(100%,1080px))}
.hero-cv .hb>*{max-width:var(--col)}
.hero-cv .ph span{display:none}
`

/**
 * A plain "img" in .fig keeps its own proportions, but .ph needs a ratio, because its drawing is
 * positioned absolutely and gives it no height. The .square and .tall rules for .ph have one class
 * more than ".fig .ph" and so replace its 16/10. The drawing is filled with the theme's --ph0 to
 * --ph3 and accent colour, so it changes with the theme.
 */
const pictures = `
.fig img,.fig .ph{width:100%;border-radius:var(--r);object-fit:cover}
.fig .ph,.fig.wide img{aspect-ratio:16/10}
.fig.square img,.fig.square .ph{aspect-ratio:1}
.fig.tall img,.fig.tall .ph{aspect-ratio:4/5}
.fig a{display:block;border-radius:var(--r)}
figcaption{margin-top:10px;color:var(--muted);font-size:.875rem}
.ph{display:block;position:relative;overflow:hidden;background:var(--ph0)}
.ph svg{position:absolute;inset:0;width:100%;height:100%}
.p0{fill:var(--ph0)}
.p1{fill:var(--ph1)}
.p2{fill:var(--ph2)}
.p3{fill:var(--ph3)}
.sun{fill:var(--accent)}
.ph span{position:absolute;bottom:14px;left:50%;transform:translateX(-50%);padding:7px 10px;border-radius:99px;
  background:var(--surface);color:var(--text);font:600 .6875rem/1 var(--body);letter-spacing:.12em;
  text-transform:uppercase;white-space:nowrap;opacity:.85}
`

/**
 * minmax(0,1fr) lets the column become narrower than its longest word, so that a long label wraps
 * instead of widening the page. .ft must follow .lk, as both set the border, background and text
 * colour with equal specificity. Small text in .ft inherits its colour and is only made fainter,
 * since --muted is not chosen for an accent background. Icons with .gl are drawn as strokes, the
 * others as filled shapes.
 */
const links = `
.lks{display:grid;grid-template-columns:minmax(0,1fr);gap:12px}
.lk{display:flex;position:relative;flex-direction:column;align-items:center;justify-content:center;min-height:62px;
  padding:14px 48px;border:1px solid var(--line);border-radius:var(--btn-r);background:var(--surface);
  color:var(--text);font-weight:650;line-height:1.3;text-align:center;text-decoration:none}
.lk small{display:block;margin-top:3px;color:var(--muted);font-size:.84375rem;font-weight:400}
.ft{border-color:var(--accent);background:var(--accent);color:var(--on-accent)}
.ft small{color:inherit;opacity:.78}
.so{display:flex;flex-wrap:wrap;justify-content:center;gap:10px}
.so>*{display:grid;place-content:center;width:46px;height:46px;border-radius:50%;background:var(--tint);
  color:var(--text);text-decoration:none}
.so svg{width:20px;height:20px;fill:currentColor}
.so .gl{fill:none;stroke:currentColor;stroke-width:1.8}
.so-t{font:800 .9375rem/1 var(--body)}
`

/**
 * The focus rule for fields outranks the general ":root :focus-visible" by one element name, so it
 * replaces that outline and has to remove the box-shadow itself. The padding from formShape grows
 * with the page: 500px of content gives 6 * 5px = 30px, within its limits of 24px and 44px. Fields
 * use --bg to stand out from the --surface of the box around them.
 */
const forms = `
.fmw{${formShape};background:var(--surface)}
.fmw .h2{font-size:${fluidHeading(26, 5.4, 36)}}
.fmw .lede{margin-top:10px}
.fm{display:grid;grid-template-columns:minmax(0,1fr);gap:12px;margin-top:22px}
.fm label{display:grid;gap:6px;font-size:.875rem;font-weight:600}
.fm input{width:100%;min-height:54px;padding:0 16px;border:1.5px solid var(--line2);border-radius:var(--in-r);
  background:var(--bg);color:var(--text);font:1rem var(--body);-webkit-appearance:none;appearance:none}
.fm input:focus{border-color:var(--accent-text);outline:3px solid var(--line2);outline-offset:1px;box-shadow:none}
.fm .btn{width:100%;margin-top:4px}
.fine{margin-top:14px;color:var(--muted);font-size:.8125rem;line-height:1.5}
`

/**
 * The children of .ps hide their overflow, so that a picture enlarged on hover stays within its
 * rounded tile. In .vd the equal rows above and below keep .pl in the middle as long as the title
 * fits its row. The picture is positioned absolutely and takes up no row. The negative margin of
 * .vt lets its gradient begin 32px higher without moving the text, and the z-index keeps .pl above
 * it. The title is white in all themes because it lies on that dark gradient.
 */
const tiles = `
.ps{display:grid;grid-template-columns:repeat(3,minmax(0,1fr));gap:6px}
.ps>*{display:block;overflow:hidden;border-radius:calc(var(--r)/2)}
.ps>*>*{width:100%;aspect-ratio:1;object-fit:cover;transition:transform .3s}
.vd{display:grid;position:relative;grid-template:1fr auto 1fr/minmax(0,1fr);overflow:hidden;aspect-ratio:16/9;
  border-radius:var(--r);background:var(--surface);color:var(--text);text-decoration:none}
.vd>img,.vd>.ph{position:absolute;width:100%;height:100%;object-fit:cover}
.pl{display:grid;position:relative;z-index:1;grid-row:2;place-content:center;justify-self:center;width:76px;
  height:76px;border-radius:50%;background:var(--accent);box-shadow:0 8px 28px rgba(0,0,0,.35);transition:transform .18s}
.pl svg{width:28px;height:28px;margin-left:4px;fill:var(--on-accent)}
.vt{position:relative;grid-row:3;align-self:end;margin-top:-32px;padding:40px 20px 16px;
  background:linear-gradient(transparent,rgba(0,0,0,.66));color:#fff;font-size:.9375rem;font-weight:650;line-height:1.35}
.vt small{display:block;font-size:.8125rem;font-weight:400;opacity:.8}
`

/**
 * The container queries measure the content of .pg, not the window. From 720px on, as many columns
 * are made as fit: a list 1080px wide holds four cards (4 * 220px + 3 * 14px = 922px), as five
 * would need 1156px. .rows gives up its label column only if every .m in the list is empty, so
 * that the texts of one list stay aligned. In .mn, an empty .m is hidden together with the dotted
 * line before it. .st numbers its items with a counter that starts anew in each list: "01", "02".
 */
const lists = `
.cards,.st{display:grid;grid-template-columns:minmax(0,1fr);gap:14px}
@container(min-width:720px){.cards{grid-template-columns:repeat(auto-fit,minmax(220px,1fr))}
.st{grid-template-columns:repeat(auto-fit,minmax(200px,1fr))}}
.card{${cardShape};min-width:0;background:var(--surface)}
.card p,.rows p,.ck p,.st p{color:var(--muted);font-size:1rem}
.m{font:600 .8125rem/1.5 var(--mono)}
.card .m{display:block;margin-bottom:12px;color:var(--accent-text);letter-spacing:.04em}
.card p{margin-top:8px}
.rows li{display:grid;grid-template-columns:minmax(min(5.625rem,45%),30%) minmax(0,1fr);gap:6px 20px;padding:18px 0;
  border-top:1px solid var(--line)}
.rows li:last-child{border-bottom:1px solid var(--line)}
.rows:not(:has(.m:not(:empty))) li{display:block}
.rows .m{padding-top:.25em;color:var(--muted);letter-spacing:.06em;text-transform:uppercase}
.t{font-weight:650}
.rows p{margin-top:2px}
.mn li{padding:14px 0}
.mn .r{display:flex;align-items:baseline;gap:10px}
.mn .t{min-width:0;font:var(--dw) 1.25rem/1.25 var(--display);letter-spacing:var(--dls);text-transform:var(--dtt)}
.mn .ld{flex:1 0 20px;border-bottom:2px dotted var(--line2);transform:translateY(-5px)}
.mn .m{flex:none;max-width:45%;color:var(--accent-text);font-size:1rem;text-align:end}
.mn .m:empty,.mn .ld:has(+.m:empty){display:none}
.mn p{max-width:52ch;margin-top:4px;color:var(--muted);font-size:.96875rem}
.ck li{display:flex;gap:14px;padding:10px 0}
.ck li>div{min-width:0}
.ck svg{flex:none;width:26px;height:26px;margin-top:1px}
.cb{fill:var(--accent)}
.cm{fill:none;stroke:var(--on-accent);stroke-width:2.4;stroke-linecap:round;stroke-linejoin:round}
.st{counter-reset:s}
.st li{min-width:0;padding:24px 0 10px;border-top:2px solid var(--text);counter-increment:s}
.st li::before{display:block;margin-bottom:14px;color:var(--accent-text);content:counter(s,decimal-leading-zero);
  font:var(--dw) 44px/1 var(--display);letter-spacing:var(--dls)}
.st .t{font-size:1.125rem;font-weight:700}
.st p{margin-top:4px}
`

/**
 * `content` with an empty alternative text keeps screen readers from reading the quotation mark and the plus sign.
 * Older browsers use the plain `content` before it.
 */
const quotesAndFooter = `
.qt{position:relative;padding-top:36px}
.qt::before{position:absolute;top:-8px;left:-4px;color:var(--accent-text);content:"“";content:"“"/"";
  font:400 88px/1 var(--display);opacity:.9}
blockquote{font:var(--qw) ${fluidText(22, 4.6, 32)}/1.3 var(--display);letter-spacing:-.01em;text-wrap:balance}
.qt figcaption{margin-top:18px;font-size:.9375rem}
.qt b{color:var(--text);font-weight:650}
.fq details{border-top:1px solid var(--line)}
.fq details:last-child{border-bottom:1px solid var(--line)}
summary{display:flex;align-items:center;justify-content:space-between;gap:20px;padding:20px 0;font-size:1.0625rem;
  font-weight:650;line-height:1.4;list-style:none;cursor:pointer}
summary::-webkit-details-marker{display:none}
summary::after{flex:none;color:var(--accent-text);content:"+";content:"+"/"";font:400 26px/1 var(--body);
  transition:transform .2s}
[open]>summary::after{transform:rotate(45deg)}
.fq p{max-width:60ch;color:var(--muted)}
.fq p+p{margin-top:1em}
.fq p:last-child{padding-bottom:20px}
.sp{display:grid;align-items:center}
.sp-s{height:8px}
.sp-m{height:32px}
.sp-l{height:72px}
hr{width:100%;margin:0;border:0;border-top:1px solid var(--line)}
.foot{display:flex;flex-wrap:wrap;align-items:center;justify-content:center;gap:6px 18px;width:100%;
  max-width:var(--maxw);margin:0 auto;padding:28px 20px 44px;color:var(--muted);font-size:.78125rem}
.foot>*{min-width:0}
.foot a{padding:8px 0;text-decoration:none}
.px{position:absolute;width:1px;height:1px;opacity:0}
`

/**
 * Hover effects are limited to devices that can hover, since a tap on a touch screen could
 * otherwise leave them switched on. .s2:hover must follow .btn:hover to take the shadow away
 * again. With reduced motion the end states still apply, but at once: "*" is weaker than the class
 * rules that set the transitions, hence the !important. The :root rule there works only because it
 * comes after the one in the page section.
 */
const pointer = `
@media(hover:hover){
.btn:hover,.lk:hover,.so a:hover{transform:translateY(-2px)}
.btn:hover{box-shadow:0 12px 24px -12px var(--accent)}
.s2:hover{border-color:var(--text);box-shadow:none}
.lk:hover{border-color:var(--line2)}
.ps a:hover>*{transform:scale(1.04)}
.vd:hover .pl{transform:scale(1.06)}
.foot a:hover{text-decoration:underline}
}
@media(prefers-reduced-motion:reduce){:root{scroll-behavior:auto}*,::before,::after{transition:none!important}}
`

/**
 * The order matters most at the end: the pointer rules override earlier ones of equal specificity.
 * The result is a single line, and pageCss.test.ts relies on that when it splits a finished
 * stylesheet at its line breaks.
 */
export const basePageCss = compact(
  [page, type, buttons, heroes, pictures, links, forms, tiles, lists, quotesAndFooter, pointer].join(''),
)
