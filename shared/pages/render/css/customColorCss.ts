/*
 * Holds the overrides that pageCss adds only for a custom box or link colour. The extra .pg class
 * makes most of them outrank the single-class rules of the base stylesheet without the need for
 * !important.
 */
import { cardShape, compact, formShape } from './cssHelpers.ts'

/** `styleCss` must come after this, or its hover colours would have no effect. */
export const boxLinksCss = compact(`
.pg .lk:not(.ft){background:var(--surface);color:var(--on-box)}
.pg .lk:not(.ft) small{color:var(--box-muted)}
`)

/**
 * Must come after styleCss: selectors such as ".s-calm .card" have just two classes, so an equally
 * specific rule of the style would win if it came later.
 */
export const boxCss = compact(`
.pg .fmw,.pg .card{background:var(--surface);color:var(--on-box)}
.pg .fmw .lede,.pg .fine,.pg .card p{color:var(--box-muted);opacity:1}
.pg .card .m{color:var(--box-accent)}
.pg .ph span{color:var(--on-box)}
.s-studio .fmw,.s-calm .fmw,.s-letter .fmw,.s-night .fmw{${formShape}}
.s-calm .card{${cardShape}}
.s-studio .fm input,.s-calm .fm input{border-color:var(--line2);background:var(--bg);color:var(--text)}
.s-studio .fm .btn,.s-calm .fm .btn{border-color:var(--accent);background:var(--accent);color:var(--on-accent)}
.s-night .fm input{border-color:var(--box-muted);color:var(--on-box)}
.pg .fm input:focus{border-color:var(--accent-text);outline-color:var(--on-box)}
.s-night .fm label{color:var(--box-muted)}
.s-menu .mn,.s-menu .rows{color:var(--on-box)}
.s-menu .mn p,.s-menu .rows p,.s-menu .rows .m{color:var(--box-muted)}
.s-menu .mn .ld,.s-menu .mn li,.s-menu .rows li{border-color:var(--box-muted)}
.s-menu .mn .m{color:var(--box-accent)}
`)

/**
 * boxLinksCss leaves out .ft, so the two custom colours do not compete for it.
 */
export const linkCss = compact(`
.pg .ft{border-color:var(--link);background:var(--link);color:var(--on-link)}
@media(hover:hover){
.pg .lk:hover{border-color:var(--link)}
.s-minimal .lk:hover{background:var(--link);color:var(--on-link)}
}
`)
