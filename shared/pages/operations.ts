import type { Attempt, EmptyAnswer, InWorkspace } from '../arguments.ts'
import type { PageCheckResult } from './check/checkPage.ts'
import type { TemplateId } from './templates/pageTemplates.ts'

export interface PageOperations {
  /** Gives the workspace its address, below which all its pages lie. */
  setPagesHandle(argument: InWorkspace & { handle: string }): EmptyAnswer

  createPage(argument: InWorkspace & Attempt & NewPage): { pageId: string }
  /** Gives a landing page its address. */
  updatePageSettings(argument: OfPage & { slug: string }): EmptyAnswer
  /** Looks at every link first. */
  publishPage(argument: OfPage): PublishAnswer
  unpublishPage(argument: OfPage): EmptyAnswer
  deletePage(argument: OfPage): EmptyAnswer
}

export interface OfPage extends InWorkspace {
  pageId: string
}

interface NewPage {
  templateId: TemplateId
  /** With the workspace's colours. */
  useBrand: boolean
  name: string
  /** The language that the client speaks. */
  lang: string
}

export interface PublishAnswer extends PageCheckResult {
  /** Whether the page is live. Otherwise the errors say why not. */
  ok: boolean
  url: string
}
