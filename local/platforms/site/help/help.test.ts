/*
 * Checks the help against the client from outside: links must lead to pages, and quoted labels
 * must exist on screens. The client's source is read as text and its dictionaries as modules,
 * while the pages come over HTTP from a running server.
 */
import { expect, test } from 'vitest'
import { helpPath } from '../../../../web/src/components/ui/helpPath.ts'
import { SETTINGS_TAB_HELP } from '../../../../web/src/screens/workspaces/settings/settingsTabs.ts'
import { openServer } from '../../../testSalon.ts'
import { HELP_TOPICS } from './helpTopics.ts'
import { SCREENS } from './screens.ts'

const server = openServer()

const ask = (path: string, language = 'sv-SE,sv;q=0.9,en;q=0.8') =>
  fetch(`${server.origin}/local/site${path}`, { headers: { 'Accept-Language': language } })

const sources = import.meta.glob<string>('../../../../web/src/{components,screens}/**/*.{ts,tsx}', {
  query: '?raw',
  import: 'default',
  eager: true,
})

test('every help URL that the client links to has its page and its section', async () => {
  const source = Object.values(sources).join('\n')
  // Finds attributes such as `topic="mcp" section="claude-code"`, which become
  // "/help/mcp#claude-code". The section counts only if it directly follows the topic.
  const named = source.matchAll(/\b(?:help|topic)="([\w-]+)"(?:\s+section="([\w-]+)")?/g)
  const paths = [
    ...[...named].map(([, topic = '', section]) => helpPath(topic) + (section ? `#${section}` : '')),
    ...[...SETTINGS_TAB_HELP.values()].map(helpPath),
    ...[...source.matchAll(/'(\/help\/[^']+)'/g)].map(([, path = '']) => path),
    '/help',
  ]
  // Two known links prove that the patterns still find something. Without them, a pattern that
  // matches nothing would let the test pass.
  expect(paths).toContain('/help/integrations#your-own-ai')
  expect(paths).toContain('/help/mcp#claude-code')

  const missing = []
  for (const path of new Set(paths)) {
    // A fragment is never sent to the server, so the section is looked up as an `id` in the page.
    const [page = '', section] = path.split('#')
    const response = await ask(page)
    const html = await response.text()
    if (!response.ok || (section && !html.includes(`id="${section}"`))) missing.push(path)
  }
  expect(missing).toEqual([])
})

test('the help is in the language of the browser, or in the chosen one', async () => {
  const languageOf = async (path: string, language?: string) =>
    /lang="(\w+)"/.exec(await (await ask(path, language)).text())?.[1]
  expect(await languageOf('/help/channels')).toBe('sv')
  expect(await languageOf('/help/channels', 'fr,en;q=0.5')).toBe('en')
  // A browser that wants neither language gets English.
  expect(await languageOf('/help/channels', 'fr')).toBe('en')
  expect(await languageOf('/help/channels?lang=en')).toBe('en')
  // An inherited property name must not count as a topic.
  expect((await ask('/help/constructor')).status).toBe(404)
})

const dictionaries = {
  en: import.meta.glob<Record<string, object>>('../../../../web/src/i18n/en/**/*.ts', { eager: true }),
  sv: import.meta.glob<Record<string, object>>('../../../../web/src/i18n/sv/**/*.ts', { eager: true }),
}

test.each(['en', 'sv'] as const)('every label that the help quotes exists on a screen, in "%s"', (lang) => {
  // Collects the values directly inside each exported object. A label nested deeper would not be
  // found.
  const onScreens = new Set(
    Object.values(dictionaries[lang]).flatMap((module) => Object.values(module).flatMap(Object.values)),
  )
  const answers = Object.values(HELP_TOPICS).flatMap(({ sections }) =>
    sections.map((one) => one[lang].answer),
  )
  const named = answers.flatMap((answer) => [...answer.matchAll(/\*(.+?)\*/g)].map(([, name]) => name))
  const names = [...named, ...Object.values(SCREENS).map((screen) => screen[lang])]
  expect(names.filter((name) => !onScreens.has(name))).toEqual([])
})
