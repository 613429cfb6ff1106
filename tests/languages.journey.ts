/*
 * Checks which language wins when the user, the business and the page differ, and what happens
 * when a language's files come late or not at all. The user's choice is made in the account
 * settings or written to bm.locale in localStorage, while the business's language is set in its
 * brand profile. Expected texts are taken from the app's own dictionaries, so rewording a
 * translation does not break a test. Results are read from the screen, from the messages a
 * simulated Instagram customer receives, and from the mail in the outbox.
 */
import { pt as guestTexts } from '../local/backend/customerTexts/pt.ts'
import { callOperation } from '../local/testServer.ts'
import { templateCopy } from '../shared/pages/templates/buildTemplatePage.ts'
import * as de from '../web/src/i18n/de/index.ts'
import { dictionaryOf } from '../web/src/i18n/dictionaryOf.ts'
import * as es from '../web/src/i18n/es/index.ts'
import * as fr from '../web/src/i18n/fr/index.ts'
import * as ptPages from '../web/src/i18n/pt/bundles/pages.ts'
import * as pt from '../web/src/i18n/pt/index.ts'
import { InstagramCustomer } from './autoReplies.ts'
import { enterWorkspace, expect, GYM_SENDER, newestLink, press, test } from './brindlemark.ts'
import { enterWithChannels } from './posting.ts'

test('a language whose files were late or missing can be chosen again', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/Failed to load resource|\[i18n\] could not load de/)
  const heading = (name: string) => page.getByRole('heading', { name, exact: true, level: 1 })
  const language = (name: string) => page.getByRole('combobox', { name, exact: true })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/account')

  // German has two files, and only one of them is missing.
  const germanMails = '**/assets/brindlemail.de-*.js'
  await page.route(germanMails, (route) => route.abort())
  // Starts listening before the language is chosen, because the warning could otherwise come too
  // early to be caught.
  const warning = page.waitForEvent('console', (message) => message.text().includes('could not load de'))
  await language('Language').selectOption('Deutsch')
  await warning
  // The choice itself is accepted, but the heading stays in English while one of the two files is
  // missing.
  await expect(page.locator('html')).toHaveAttribute('lang', 'de')
  await expect(heading('Account')).toBeVisible()

  // The promise replaces this empty function as soon as it is created. Calling release later lets
  // the held French file through.
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route('**/assets/fr-*.js', async (route) => {
    await released
    await route.continue()
  })
  // French is chosen first but arrives last. Spanish, the later choice, must stay on screen.
  await language('Language').selectOption('Français')
  await language('Language').selectOption('Español')
  await expect(heading(es.nav['nav.account'])).toBeVisible()
  const arrived = page.waitForResponse(/\/assets\/fr-/)
  release()
  // Waits for the whole file, not just the start of the response, so that the repeated check below
  // happens after French has arrived.
  await (await arrived).finished()
  await expect(heading(es.nav['nav.account'])).toBeVisible()

  await page.unroute(germanMails)
  // The label is looked up in Spanish, the language now on screen. Choosing German again must
  // request the file that failed, not reuse the failure.
  await language(es.settings['settings.language']).selectOption('Deutsch')
  await expect(heading(de.nav['nav.account'])).toBeVisible()
})

for (const [locale, language] of Object.entries({ de, fr, es, pt })) {
  test(`an auto-reply created in "${locale}" answers customers in that language`, async ({
    page,
    server,
  }) => {
    const texts = dictionaryOf(language)
    // A missing text falls back to its key, so a failing step names the key that has no
    // translation.
    const t = (key: string) => texts[key] ?? key
    await enterWithChannels(page, server)
    // Salons have auto-reply texts of their own only in English and Swedish. In German, French, Spanish and Portuguese,
    // they get the general ones.
    server.records.set('workspaces/w1/brand/profile', { industry: 'salon' })
    // localStorage belongs to the site that is open, so this must come after entering the app. The
    // next page load picks the value up.
    await page.evaluate((chosen) => localStorage.setItem('bm.locale', chosen), locale)
    await page.goto('/w/w1/flows/new')
    await press(page, t('flows.card.dm_keyword.title'))
    const next = () => press(page, t('common.next'))
    await next()
    await page.getByLabel(t('flows.keywords.label')).fill(t('flows.tpl.dmKeyword'))
    await next()
    await next()
    await page.getByLabel(t('flows.link.url'), { exact: true }).fill('https://example.com/prices')
    await press(page, t('flows.save'))
    await expect(page).toHaveURL(/flows$/)

    const anna = new InstagramCustomer(server, 'Anna')
    // Capitals check that the keyword is recognised whatever its case.
    anna.writes(t('flows.tpl.dmKeyword').toUpperCase())
    // The message with the link follows a tap on the button in the first one, so both lines exist
    // only after this.
    anna.taps(t('flows.tpl.openingButton'))
    // The client adds no-break spaces to French texts.
    const [opening, link] = anna.automaticLines.map((message) => message.replaceAll('\u00a0', ' '))
    expect(opening).toBe(t('flows.tpl.dmOpening'))
    // The template has {link} where the customer gets a real address, so the placeholder is
    // removed before comparing, along with the space it leaves at either end.
    expect(link).toContain(t('flows.tpl.dmLink').replace('{link}', '').trim())
    expect(await anna.opensLink()).toContain('https://example.com/prices')
  })
}

test("a new auto-reply has the business's language, even if its owner uses another one", async ({
  page,
  server,
}) => {
  await enterWorkspace(page, server)
  server.records.set('workspaces/w1/brand/profile', { industry: 'salon', language: 'de' })
  await page.goto('/w/w1/flows/new')
  // The button is in English, the user's language, while the suggested message below is in German,
  // the business's.
  await expect(page.getByRole('button', { name: 'Answer messages', exact: true })).toBeVisible()
  await expect(page.getByText(de.flowTemplates['flows.tpl.dmOpening'])).toBeVisible()

  await page.goto('/w/w1/flows/new?template=story_mention')
  await press(page, 'Next')
  const message = page.getByLabel('Message', { exact: true })
  await expect(message).toHaveValue(de.flowTemplates['flows.tpl.mentionThanks'])
  await message.fill('Na')
  // The wait is set up before the change that causes the download. The language switches in the
  // middle of an edit, when a fresh suggestion could overwrite the text.
  const french = page.waitForResponse(/\/assets\/fr-/)
  server.records.merge('workspaces/w1/brand/profile', { language: 'fr' })
  await french
  // Eight keys at 30 ms take about a quarter of a second, which spreads the typing over the time
  // when the French texts come into use. Both halves must remain.
  await page.keyboard.type(' so was!', { delay: 30 })
  await expect(message).toHaveValue('Na so was!')
})

test('a page, its form and the request for consent share a language, whichever the workspace has', async ({
  page,
  server,
}) => {
  const texts = dictionaryOf(ptPages)
  const t = (key: string) => texts[key] ?? key
  // The workspace is Swedish, while its owner and the new page use Portuguese, so a text taken
  // from the workspace's language would stand out.
  const owner = await enterWorkspace(page, server, { name: 'Café da Praça', locale: 'sv' })
  server.records.set('workspaces/w1/mailSettings/sender', GYM_SENDER)
  await callOperation(server, 'setPagesHandle', { wsId: 'w1', handle: 'cafe-da-praca' }, owner)
  await callOperation(server, 'createMailForm', { wsId: 'w1', settings: { name: 'F' } }, owner)
  const [signUpForm] = server.records.list('workspaces/w1/mailForms')
  await page.evaluate(() => localStorage.setItem('bm.locale', 'pt'))
  await page.goto('/w/w1/pages')
  await page
    .getByRole('button', { name: t('pages.list.new') })
    .first()
    .click()
  await page.getByRole('button', { name: new RegExp(`^${t('pages.tpl.waitlist')}`) }).click()
  await press(page, t('pages.picker.use'))
  // Requires at least one character after the slash, because the page's id is read from the end of
  // this address further down.
  await page.waitForURL(/\/pages\/./)
  await press(page, t('pages.editor.publish'))
  // The first attempt to publish is held up by the template's placeholder texts. They are then
  // replaced directly in the record, which is quicker than editing block by block.
  await expect(page.getByText(t('pages.check.placeholder')).first()).toBeVisible()

  const { waitlist } = templateCopy.pt
  const blocks = [
    { id: 'hero', type: 'hero', heading: 'Padaria', text: waitlist.formT },
    { id: 'form', type: 'form', formId: signUpForm?.id, button: waitlist.formB },
  ]
  const path = `workspaces/w1/pages/${page.url().split('/').pop()}`
  server.records.merge(path, { content: { lang: 'pt', blocks } })
  await press(page, t('pages.editor.publish'))
  await expect(page.getByText(t('pages.editor.published'))).toBeVisible()

  // The public page has another host name, and so a localStorage of its own. The bm.locale value
  // set above does not reach it, and the Portuguese seen from here on has to come from the page.
  await page.goto(`http://pages.localhost:${new URL(server.origin).port}/cafe-da-praca/${waitlist.slug}`)
  await page.getByRole('textbox').fill('ida@exemplo.com.br')
  await press(page, waitlist.formB)
  await expect(page.getByText(guestTexts.form.noMailHint)).toBeVisible()
  // The language carries over from the page to the mail, and through the link in that mail to the
  // consent screen.
  expect(server.outbox.list()[0]?.subject).toBe(guestTexts.form.mail.subject('Café da Praça'))
  await page.goto(newestLink(server))
  await press(page, guestTexts.consent.answers.pending.yes ?? '')
  await expect(page.locator('html')).toHaveAttribute('lang', 'pt')
  await expect(
    page.getByText(guestTexts.consent.answers.confirmed.sentence('Café da Praça', 'ida@exemplo.com.br')),
  ).toBeVisible()
})
