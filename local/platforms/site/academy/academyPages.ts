import type { SitePages } from '../site.ts'
import { sendSitePage } from '../sitePage.ts'

/** The courses and their quizzes, and the learner's own page. */
export const academyPages: SitePages = ({ response }) => sendSitePage(response, 'Academy', [])
