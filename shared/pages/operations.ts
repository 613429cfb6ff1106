import type { EmptyAnswer, InWorkspace } from '../arguments.ts'
import type { PageCheckResult } from './check/checkPage.ts'
import type { TemplateId } from './templates/pageTemplates.ts'

export interface PageOperations {
  /** Sets the handle with which the paths of all the workspace's pages begin, such as "gym-goliat". */
  setPagesHandle(argument: InWorkspace & { handle: string }): EmptyAnswer

  createPage(argument: InWorkspace & NewPage): { pageId: string }
  updatePageSettings(argument: OfPage & { slug: string }): EmptyAnswer
  publishPage(argument: OfPage): PublishAnswer
  unpublishPage(argument: OfPage): EmptyAnswer
  deletePage(argument: OfPage): EmptyAnswer
}

export interface OfPage extends InWorkspace {
  pageId: string
}

interface NewPage {
  templateId: TemplateId
  useBrand: boolean
  name: string
  /** The language in which the member uses Brindlemark. */
  lang: string
}

export interface PublishAnswer extends PageCheckResult {
  /** If false, `errors` has the reasons, and any earlier version stays live. */
  ok: boolean
  url: string
}
