/*
 * Defines what an academy page supplies, a title, content and optionally a form handler, along
 * with the link helper and styles that such pages share.
 */
import { type Html, html } from '../../../../shared/html.ts'
import type { Services } from '../../../services.ts'
import type { Learner } from './learner.ts'

export interface AcademyPage {
  title: string
  /**
   * `learner` is undefined while it is not known who is learning, so the content has to work
   * without one. `submit` runs only once a learner is known.
   */
  content(learner: Learner | undefined, parameters: URLSearchParams): Html
  /** Handles the submitted form, and returns the URL to redirect to. */
  submit?(services: Services, learner: Learner, form: URLSearchParams): string
}

export const linkTo = ({ url, title }: { url: string; title: string }): Html =>
  html`<a href="${url}">${title}</a>`

/**
 * The minimum height of 44px keeps answers and summaries easy to hit with a finger.
 */
export const ACADEMY_STYLE = html`<style>fieldset{margin:0 0 1.5rem;padding:0;border:0}legend{padding:0;font-weight:600}
fieldset label{display:flex;align-items:center;gap:.75rem;min-height:44px;margin:0;padding:.25rem 0;
box-sizing:border-box;line-height:1.4}input[type=radio]{flex:none;width:1.25rem;height:1.25rem;accent-color:var(--accent)}
summary{min-height:44px;cursor:pointer}progress{width:100%;max-width:200px;accent-color:var(--accent)}
.done{color:light-dark(#2f6b3d,#9bd0a6);font-weight:600}.again{color:light-dark(#a63a2a,#f2a79b);font-weight:600}
ol,ul{padding-left:1.5rem}li{padding:.5rem 0}</style>`
