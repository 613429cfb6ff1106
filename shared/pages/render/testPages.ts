/*
 * Holds the sample data and helpers that tests of page rendering share. renderHtml takes a partial
 * page, runs it through the full renderPage and returns the markup, which parse turns into a
 * document to query.
 */
import type { DeploymentUrls } from '../deploymentUrls.ts'
import type { PageRenderOptions } from './renderOptions.ts'
import { renderPage } from './renderPage.ts'

export const urls: DeploymentUrls = {
  domain: 'pages.localhost:5181',
  origin: 'http://localhost:5181',
  site: 'https://brindlemark.com',
  supportEmail: 'hello@brindlemark.com',
}

/**
 * "as const" keeps the mode a literal type, which the options require.
 */
export const published = { mode: 'publish', statsBase: 'abc' } as const
/**
 * The first picture has an ampersand to escape and a fractional width to cut. The others have a
 * quotation mark in the URL, or lack HTTPS.
 */
export const media = {
  photo1: { url: 'https://cdn.example/1.jpg?a&b', w: 800.6, h: 600 },
  unsafe: { url: 'https://cdn.example/"1.jpg' },
  plain: { url: 'http://cdn.example/1.jpg' },
}
export const logo = { url: 'https://cdn.example/logo.png' }
export const video = 'https://youtu.be/abcdefghijk'
export const post = {
  image: 'https://cdn.example/p.jpg',
  caption: 'Balayage',
  href: 'https://www.instagram.com/p/1',
}
/**
 * The code fits the pattern that renderForm checks, and the empty nameLabel brings out the default
 * word.
 */
export const form = {
  code: 'abcdefghij12',
  askName: true,
  enabled: true,
  emailLabel: 'Mejl',
  nameLabel: '',
  button: 'Ja tack',
}

/**
 * The options come last, so a test can replace the urls.
 */
export const renderHtml = (page: unknown, options: Partial<PageRenderOptions> = {}): string =>
  renderPage(page, { urls, ...options }).html

/**
 * Needs a DOM, such as jsdom. DOMParser doesn't run scripts.
 */
export const parse = (markup: string): Document => new DOMParser().parseFromString(markup, 'text/html')
