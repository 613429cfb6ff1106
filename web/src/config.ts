/**
 * Builds the settings of the web app from environment variables, once, when the module is first
 * imported. `readConfig` gives each setting the first filled value among its variable, a local
 * fallback if `VITE_SERVICES` is `local`, and a general default. Both functions take the
 * environment as an argument, so they can run on any set of variables.
 */
const SETTINGS = {
  apiKey: 'VITE_FIREBASE_API_KEY',
  authDomain: 'VITE_FIREBASE_AUTH_DOMAIN',
  projectId: 'VITE_FIREBASE_PROJECT_ID',
  storageBucket: 'VITE_FIREBASE_STORAGE_BUCKET',
  messagingSenderId: 'VITE_FIREBASE_MESSAGING_SENDER_ID',
  appId: 'VITE_FIREBASE_APP_ID',
} as const

/**
 * Has the same keys as `SETTINGS`, so a new entry there is read, checked and typed at once.
 */
export type FirebaseWebConfig = Record<keyof typeof SETTINGS, string>

interface Config {
  firebase: FirebaseWebConfig
  appOrigin: string
  productSite: string
  siteName: string
  /** The host of the links in e-mails, which counts the clicks. */
  mailLinkHost: string
  /** The domain of the sender address that every workspace gets. */
  sendingDomain: string
  pagesDomain: string
  supportEmail: string
  fontStylesheet: string
  TIKTOK_MUSIC_POLICY_URL: string
  TIKTOK_BRANDED_POLICY_URL: string
  linkedInCertification: string
  /**
   * The ids of the workspaces that may connect social platforms before their release, separated by commas, or "all".
   */
  testers: string
  /** The URL of Brindlemark's own business plan, which the operators' desk links to. */
  fullPlanUrl: string
}

type Environment = Record<string, string | undefined>

const usesLocalServices = (env: Environment) => env.VITE_SERVICES === 'local'

const GOOGLE_FONTS =
  'https://fonts.googleapis.com/css2?family=Bricolage+Grotesque:opsz,wght@12..96,300..800' +
  '&family=Hanken+Grotesk:wght@400;500;600;700&family=IBM+Plex+Mono:wght@400;500&display=swap'

/**
 * Accepts a missing variable as an empty string, so that the `||` after a call moves on to the
 * fallback. A value of only slashes ends the same way.
 */
const trimSlashes = (url = '') => url.replace(/\/+$/, '')

/**
 * Returns the names of the variables, not of the settings. An empty value counts as missing, and
 * local services need none.
 */
export function missingSettings(env: Environment): string[] {
  return usesLocalServices(env) ? [] : Object.values(SETTINGS).filter((variable) => !env[variable])
}

/**
 * Does not throw for a missing Firebase variable but leaves an empty string in its place;
 * `missingSettings` is what names it.
 */
export function readConfig(env: Environment): Config {
  const isLocal = usesLocalServices(env)
  // There is no `location` during the build.
  const origin = globalThis.location?.origin ?? ''
  const port = globalThis.location?.port
  const productSite =
    trimSlashes(env.VITE_PRODUCT_SITE) || (isLocal ? `${origin}/local/site` : 'https://brindlemark.com')
  // `Object.fromEntries` loses the exact keys, hence the cast; it holds because the entries come
  // from `SETTINGS`.
  const firebase = Object.fromEntries(
    Object.entries(SETTINGS).map(([name, variable]) => [
      name,
      env[variable] || (isLocal ? 'brindlemark-local' : ''),
    ]),
  ) as FirebaseWebConfig
  // The fallbacks use `||`, not `??`, so a variable that is set but empty gets its default too.
  // Locally, `appOrigin` is the page's own origin, or the public address where there is no
  // `location`.
  return {
    firebase,
    appOrigin: trimSlashes(env.VITE_APP_ORIGIN) || (isLocal && origin) || 'https://app.brindlemark.com',
    productSite,
    siteName: productSite.replace(/^https?:\/\//, ''),
    mailLinkHost: env.VITE_MAIL_LINK_HOST || 'brindlemark.com',
    sendingDomain: env.VITE_SHARED_SENDING_DOMAIN || 'mail.brindlemark.com',
    pagesDomain:
      env.VITE_PAGES_DOMAIN || (isLocal ? `pages.localhost${port && `:${port}`}` : 'brindlemark.page'),
    supportEmail: env.VITE_SUPPORT_EMAIL || 'hello@brindlemark.com',
    fontStylesheet: env.VITE_FONT_STYLESHEET || (isLocal ? '/local/fonts.css' : GOOGLE_FONTS),
    TIKTOK_MUSIC_POLICY_URL:
      env.VITE_TIKTOK_MUSIC_POLICY_URL ||
      'https://www.tiktok.com/legal/page/global/music-usage-confirmation/en',
    TIKTOK_BRANDED_POLICY_URL:
      env.VITE_TIKTOK_BRANDED_POLICY_URL || 'https://www.tiktok.com/legal/page/global/bc-policy/en',
    linkedInCertification: env.VITE_LINKEDIN_CERTIFICATION_URL || 'https://www.linkedin.com/profile/add',
    testers: env.VITE_TESTERS || (isLocal ? 'all' : ''),
    fullPlanUrl: env.VITE_PLAN_URL || '',
  }
}

/**
 * Where `import.meta.env` does not exist, as outside Vite, the defaults apply.
 */
export const config = readConfig(import.meta.env ?? {})

export const PRODUCT_SITE = config.productSite
