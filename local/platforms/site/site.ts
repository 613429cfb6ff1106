import { MAIL_ICON_FOLDER } from '../../../shared/mail/render/renderFooter.ts'
import type { Handler } from '../../http.ts'
import type { Services } from '../../services.ts'
import { aboutPages } from './aboutPages.ts'
import { academyPage } from './academyPage.ts'
import { connectorPages } from './connectors.ts'
import { emailIcons } from './emailIcons.ts'
import { helpPages } from './help/helpPages.ts'
import { newsPages } from './newsPages.ts'
import { sendNotFound } from './sitePage.ts'
import type { SiteHandler } from './siteRequest.ts'

/** Under this path are stand-ins for the pages of Brindlemark's own web site. */
export const SITE_PATH = /^\/local\/site(?:\/|$)/

/** The key is the first part of the path after `/local/site/`, and empty for the front page. */
const SECTIONS: Record<string, SiteHandler> = {
  ...aboutPages,
  ...newsPages,
  ...connectorPages,
  academy: academyPage,
  help: helpPages,
  [MAIL_ICON_FOLDER]: emailIcons,
}

export function siteHandler(services: Services): Handler {
  return (request, response, url) => {
    const [section = '', ...rest] = url.pathname.replace(/\/$/, '').split('/').slice(3)
    const pages = Object.hasOwn(SECTIONS, section) ? SECTIONS[section] : undefined
    return pages
      ? pages({ request, response, url, subpath: rest.join('/'), services })
      : sendNotFound(response)
  }
}
