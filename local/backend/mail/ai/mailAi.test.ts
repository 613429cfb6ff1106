/*
 * Tests the four AI operations for e-mails mostly by calling them on a test server as a user with
 * a role, and checks the returned mail, texts, summaries and refusals. The records set before each
 * test give the salon a website, two photos, a video and two published posts. Most edits start
 * from the constant MAIL, whose block ids name the parts that the tables expect to change. One
 * test calls editMail directly with many generated mails to check rules that must hold for any
 * input.
 */
import { beforeEach, expect, test } from 'vitest'
import { blockSnippet, blockToMarkup } from '../../../../shared/mail/document/blockMarkup.ts'
import { labelOf, walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { parseMailText } from '../../../../shared/mail/document/mailMarkup.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import type { SubjectIdea } from '../../../../shared/mail/operations.ts'
import { buildStarter } from '../../../../shared/mail/starters/buildStarter.ts'
import { TestMails } from '../../../documents/testMails.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { ADDED_SENTENCES } from '../../ai/addedSentences.ts'
import { editMail } from './editMail.ts'

const WORKSPACE = 'workspaces/w1'

const { server, saga, ove } = openSalon({ editor: 'saga', viewer: 'ove' })

// Runs before each test, so a test may overwrite the brand profile without affecting the next one.
// The details matter: the newer post lists a video before its photo, and the older one refers to
// m0, which has no record here.
beforeEach(() => {
  set('brand/profile', { website: 'salongsaga.se' })
  set('media/m1', { kind: 'image', status: 'ready', name: 'Latte', width: 800, height: 600 })
  set('media/m2', { kind: 'image', status: 'ready', name: 'Our garden', createdAt: new Date(1) })
  set('media/film', { kind: 'video', status: 'ready' })
  set('posts/new', publishedPost('Ny latte! #kaffe', ['film', 'm1'], 2))
  set('posts/old', publishedPost('Vi har nya stolar.', ['m0'], 1))
})

/**
 * Paths are relative to the workspace, and the spread stores a copy of the top level.
 */
const set = (path: string, data: object) => server.records.set(`${WORKSPACE}/${path}`, { ...data })
const publishedPost = (baseText: string, mediaIds: string[], day: number) => ({
  status: 'published',
  baseText,
  mediaIds,
  scheduledAt: new Date(Date.UTC(2026, 0, day)),
})
/**
 * A refusal comes back as a value instead of an exception, which is why tests compare the result
 * with refusal(...). The cast merely lets callers choose their own result type.
 */
const callOperation = async (name: string, argument: object, person = saga) =>
  (await server.call(name, { wsId: 'w1', ...argument }, person)) as { result: never }
/**
 * Adds up the calls of all usage records, because uses may be spread over several of them.
 */
const countAiUses = () =>
  server.records
    .list<{ calls?: number }>(`${WORKSPACE}/aiUsage`)
    .reduce((all, { calls = 0 }) => all + calls, 0)

/**
 * Full of traps for code that splits sentences: full stops inside brackets and a link address, a
 * merge tag, bold text and an emoji between two sentences.
 */
const INTRO =
  'Hi {{first_name|there}},\n\nWe open **at nine** on [date. Or so]. See [our page](https://saga.se). Bring tea! 🎉 It is Monday.'
/**
 * The word "news" stands in the subject, the heading and the button label, but not in the texts,
 * so replacing it must change exactly these three. The image has no photo yet, and the last text
 * is nothing but a signature.
 */
const MAIL = normalizeMail({
  subject: 'Our news',
  blocks: [
    { id: 'head', type: 'heading', runs: [{ t: 'News' }] },
    { id: 'text', type: 'text', paras: parseMailText(INTRO) },
    { id: 'pict', type: 'image' },
    { id: 'butt', type: 'button', label: 'Our news', href: 'https://news.se' },
    { id: 'more', type: 'text', paras: parseMailText('One thing. Another thing.') },
    { id: 'sign', type: 'text', paras: parseMailText('See you soon,\nSaga') },
  ],
})

/**
 * The content is absent if nothing was changed, so helpers fall back to MAIL.
 */
interface Edited {
  changed: string[]
  content?: MailDocument
  summary: string
}

/**
 * The content is unknown so that a test can pass a mail that has only the fields it needs.
 */
async function edit(requestText: string, selectedBlockId: string | null = null, content: unknown = MAIL) {
  const { result } = await callOperation('aiEditMail', { content, requestText, selectedBlockId })
  return result as Edited
}

const findBlock = ({ content = MAIL }: Edited, id: string) => content.blocks.find((block) => block.id === id)
/**
 * For a block that is gone, the markup of a divider is used, so that the comparison fails with a
 * readable difference instead of an exception.
 */
const textOf = (edited: Edited, id: string) => blockToMarkup(findBlock(edited, id) ?? { type: 'divider', id })

// Each row holds the parts that must change, followed by requests that must all have this effect.
// Besides block ids, meta stands for the subject here and theme for the shape of the buttons. The
// wishes for a shorter or warmer text name no block, yet must reach the first text and leave the
// others alone.
test.each<[changed: string[], ...requests: string[]]>([
  [
    ['text'],
    ...['Shorter intro', 'Kortare inledning', 'Intro plus courte', 'make the intro a bit shorter please'],
    ...['Warmer tone', 'Varmare ton', 'Wärmerer Ton', 'kan du göra mejlet varmare?', 'The text is too long'],
    ...[
      'Kan du skriva ett kortare mejl?',
      'Gör det kort och roligt',
      'clearer please',
      'Ta bort alla emojis',
    ],
    ...['remove the last sentence', 'Lägg till att vi har stängt på fredag', 'Byt ut ordet tea mot kaffe'],
  ],
  [
    ['head'],
    ...['Bigger heading', 'Större rubrik', 'Título más grande', 'Rubriken är för liten', 'make it bigger'],
    ...['Change the heading to "Welcome, friends"', 'Ändra rubriken till Välkommen'],
  ],
  [['theme'], 'Pill shaped buttons', 'Runda knappar tack', 'Boutons très arrondis', 'make the buttons round'],
  [
    ['pict'],
    ...[
      'Use the photo from my latest post',
      'Använd bilden från senaste inlägget',
      'Usa la foto de mi última publicación',
    ],
    ...[
      'use the latte photo',
      'nimm das Latte-Foto',
      'lägg in en bild på vår latte',
      'byt bild',
      'Remove the photo',
    ],
  ],
  [
    ['butt'],
    'Change the button text to "Book a table"',
    'byt ut knappens text till Boka tid',
    'ta bort knappen',
  ],
  [['meta'], 'Change the subject to Summer news', 'Ändra ämnet till ”Höstnyheter”'],
  [['head', 'theme'], 'Bigger heading and round buttons', 'Större rubrik och runda knappar'],
  [['head', 'butt', 'meta'], 'replace news with gossip', 'byt news mot skvaller'],
])('changes %j when asked for "%s"', async (changed, ...requests) => {
  // The requests don't build on each other: each one starts from the unchanged MAIL. An empty
  // summary shows that no part of the request was left over.
  for (const request of requests) {
    expect(await edit(request), request).toMatchObject({ changed, summary: '' })
  }
  // Each request has changed something and must therefore be counted exactly once.
  expect(countAiUses()).toBe(requests.length)
})

// Each row gives only the values that matter for its requests. The order lists all block ids, so
// it reveals a removed or moved block, while the rows about emojis also check that the heading and
// the subject are not confused.
test.each<[expected: object, ...requests: string[]]>([
  [{ order: 'head text pict butt sign' }, 'Ta bort sista stycket', 'Remove the last paragraph'],
  [{ more: 'One thing.' }, 'Korta ner sista stycket', 'Ta bort texten om another'],
  [{ butt: 'Boka tid' }, 'Det ska stå Boka tid på knappen', 'The button should say Boka tid'],
  [{ head: 'Vår, äntligen' }, 'Skriv en ny rubrik: Vår, äntligen', 'Change the heading to Vår, äntligen'],
  [{ text: `${INTRO}\n\nWe open at 8.` }, 'Write that we open at 8', 'Add a line saying we open at 8'],
  [{ head: 'News 😊', subject: 'Our news' }, 'Lägg till en emoji i rubriken'],
  [{ head: 'News', subject: 'Our news 😊' }, 'Använd en emoji i ämnesraden', 'Put an emoji in the subject'],
])('changes the email to %j when asked for "%s"', async (expected, ...requests) => {
  for (const request of requests) {
    const { content = MAIL, summary } = await edit(request)
    // A button has no text markup, so its label is compared instead.
    const texts = content.blocks.map((block) => [block.id, blockToMarkup(block) || labelOf(block)])
    const order = content.blocks.map(({ id }) => id).join(' ')
    // Puts theme, block texts and subject into one flat object, so that a row can name any of them
    // by key. The fixed keys come last and win over a block with the same id.
    const shown = { ...content.theme, ...Object.fromEntries(texts), order, subject: content.subject, summary }
    expect(shown, request).toMatchObject({ ...expected, summary: '' })
  }
})

// The subject loses "and 15% off" as a whole. In the text, the middle sentence goes instead of the
// last, because the last one holds the offer.
test('a subject gets shorter by whole phrases, and a text keeps its offer', async () => {
  const paras = parseMailText('Hi all!\n\nSpring is here. We have new colours. You get 15% off.')
  const mail = { subject: 'News from the salon and 15% off', blocks: [{ id: 'text', type: 'text', paras }] }
  expect((await edit('Kortare ämnesrad', null, mail)).content?.subject).toBe('News from the salon')
  expect(textOf(await edit('Kortare inledning', null, mail), 'text')).toBe(
    'Hi all!\n\nSpring is here. You get 15% off.',
  )
})

test('a rewritten text follows the rules of the brand', async () => {
  set('brand/profile', { standingInstructions: 'Inga emojier.' })
  // The end anchor is the point of this check: an emoji after the added sentence would break the
  // brand's rule and fail the match.
  expect(textOf(await edit('Gör det roligare', 'more'), 'more')).toMatch(/It puts us in a good mood\.$/)
})

// A request understood in part is carried out, and only the rest is reported. If nothing is
// understood, the summary also says what can be asked for. Its language follows the user's locale,
// so the English "Call Eva" gets a Swedish answer after the change to sv.
test('the rest of a request that is understood in part is named', async () => {
  const { changed, summary } = await edit('Bigger heading and ring Eva')
  expect([changed, summary]).toEqual([['head'], 'I did not understand "ring Eva".'])
  server.records.merge(`users/${saga.uid}`, { locale: 'sv' })
  expect(await edit('Call Eva')).toEqual({
    changed: [],
    summary: expect.stringMatching(/^Jag förstod inte ”Call Eva”\. Jag kan ändra texter/),
  })
})

test('links, merge tags, bold text and details in brackets survive every rewrite', async () => {
  let edited = await edit('Warmer tone')
  // Each rewrite works on the result of the one before, so damage that appears only after several
  // steps is found too.
  for (const request of ['shorter', 'kortare', 'less formal', 'more fun', 'clearer', 'no emoji', 'shorter']) {
    edited = await edit(request, 'text', edited.content)
  }
  // The pattern finds four pieces in INTRO: the merge tag, the bold words, the brackets with the
  // date and the link with its address.
  for (const markup of INTRO.match(/\{\{.+?\}\}|\*\*.+?\*\*|\[.+?\](?:\(.+?\))?/g) ?? [])
    expect(textOf(edited, 'text')).toContain(markup)
  // Replacing a word must not touch link addresses, even if they contain it.
  expect(textOf(await edit('replace "saga" with "x"'), 'text')).toContain('https://saga.se')
})

// Without a selection the first text is changed. A selected heading gets an emoji rather than a
// whole warm sentence. The added "Come by" gains a full stop and goes above the signature,
// although the signature is part of the same block.
test('a selected text is changed instead of the first, and keeps its signature at the end', async () => {
  expect((await edit('Shorter', 'more')).changed).toEqual(['more'])
  expect(textOf(await edit('Warmer', 'head'), 'head')).toBe('News 😊')
  const signed = {
    blocks: [{ id: 'text', type: 'text', paras: parseMailText('Tea. And cake.\n\nKram,\nSaga') }],
  }
  expect(textOf(await edit('add: Come by', null, signed), 'text')).toBe(
    'Tea. And cake.\n\nCome by.\n\nKram,\nSaga',
  )
})

// The label comes from the quoted words or from the purpose, and is English even for Swedish
// requests because the mail is English. Addresses without a scheme get https. The full stop that
// ends the sentence after "saga.se/menu" is dropped, while the one in "a=1.2" belongs to the
// address and stays.
test.each([
  ['Add a button to our website', 'Visit our website', 'https://salongsaga.se'],
  ['Lägg till en knapp till vår hemsida', 'Visit our website', 'https://salongsaga.se'],
  ['add a button that says "Come" to https://saga.se/x?a=1.2', 'Come', 'https://saga.se/x?a=1.2'],
  ['lägg till en knapp till saga.se/boka', 'Book now', 'https://saga.se/boka'],
  ['add a link to our menu saga.se/menu.', 'Read more', 'https://saga.se/menu'],
  ['Lägg in en knapp till bokningen, https://saga.se/boka', 'Book now', 'https://saga.se/boka'],
])('"%s" adds a button below the text', async (request, label, href) => {
  // Index 2 is the place right after the heading and the first text. The new block has a generated
  // id, which is therefore taken from the list of changes.
  const { changed, content } = await edit(request)
  expect(content?.blocks[2]).toMatchObject({ id: changed[0], label, href })
})

// The empty profile replaces the one with the website. A photo that cannot be found must lead to
// an explanation, not to some other photo.
test('what is missing for a button or a photo is said', async () => {
  set('brand/profile', {})
  expect((await edit('Add a button to our website')).summary).toMatch(/^I do not know your website/)
  expect(await edit('use the photo of our dog')).toEqual({ changed: [], summary: 'I find no such photo.' })
})

test('"add" leaves the photo that is there, and "use" replaces it', async () => {
  const shown = normalizeMail({ blocks: [{ id: 'pict', type: 'image', mediaId: 'm1' }] })
  // A block without a photo field gives false, so an unexpected extra block would fail the
  // comparison as well.
  const shownIds = async (request: string) =>
    (await edit(request, null, shown)).content?.blocks.map((block) => 'mediaId' in block && block.mediaId)
  // With m1 already shown, m2 is the other ready image. The video must not be chosen.
  for (const request of ['add a photo', 'lägg till en bild'])
    expect(await shownIds(request)).toEqual(['m1', 'm2'])
  for (const request of ['use another photo', 'byt bild']) expect(await shownIds(request)).toEqual(['m2'])
})

// Calls editMail without the server and runs 600 rounds. Six requests and five positions have no
// common factor, so all 30 pairs come up, each 20 times.
test('an edit keeps any email valid, and lists exactly the parts that it has changed', () => {
  const mails = new TestMails(33)
  const requests = ['Shorter intro', 'warmer', 'Större rubrik', 'no emoji', 'Add: Hello', 'byt x mot y']
  for (let count = 0; count < 600; count++) {
    // Normalise twice: a text that was cut after a space loses that space only the second time.
    const before = normalizeMail(normalizeMail(mails.mail()))
    const ids = walkMailBlocks(before).map(([{ id }]) => id)
    const context = { services: server, workspace: WORKSPACE, lang: 'en' as const }
    // A mail with fewer blocks than the chosen position gives undefined, which covers edits
    // without a selection.
    const { mail, changed } = editMail(
      context,
      before,
      requests[count % requests.length] as string,
      ids[count % 5],
    )
    // None of these requests may add, remove or move a block, not even "Add: Hello", which must go
    // into a text that is there.
    expect(walkMailBlocks(mail).map(([{ id }]) => id)).toEqual(ids)
    // An empty list of changes must mean that the mail is the same in every detail.
    if (changed.length === 0) expect(mail).toEqual(before)
    // Reads the other way round than it looks: each reported change must be a known block id, meta
    // or theme.
    expect([...ids, 'meta', 'theme']).toEqual(expect.arrayContaining(changed))
  }
})

interface Drafted {
  content: MailDocument
  rationale: string
}

const draft = async (argument: object) => (await callOperation('aiDraftMail', argument)).result as Drafted

// "Tell our members about" and "Keep it short" are instructions and must not appear as content.
// The javascript link must not become the button; the first web address does. The empty language
// counts as not chosen, so en has to come from the words.
test('a brief becomes a complete email', async () => {
  const { content, rationale } = await draft({
    brief: 'Tell our members about the new class on Tuesdays at 18. Keep it short. Bring a mat.',
    goal: 'get people to book',
    language: '',
    links: ['saga.se/tuesday', 'javascript:alert(1)', 'saga.se/mats'],
    usePosts: true,
  })
  expect(content).toMatchObject({
    subject: 'The new class on Tuesdays at 18',
    preheader: 'Bring a mat.',
    lang: 'en',
  })
  // Normalising must change nothing, which shows that the draft is already in its final form.
  expect(normalizeMail(content)).toEqual(content)
  const blocks = walkMailBlocks(content).map(([block]) => block)
  expect(blocks.slice(1, 4)).toMatchObject([
    { runs: [{ t: 'The new class on Tuesdays at 18' }] },
    { paras: [[{ t: 'Hi ' }, { tag: 'first_name' }, {}], [{ t: 'Bring a mat.' }], { list: 'bullet' }] },
    { label: 'Book now', href: 'https://saga.se/tuesday' },
  ])
  // Newer posts come first. The caption loses its hashtag, and the photo m1 is used because the
  // first medium of that post is a video.
  expect(blocks.filter(({ type }) => type === 'post')).toMatchObject([
    { postId: 'new', caption: 'Ny latte!', mediaId: 'm1' },
    { postId: 'old' },
  ])
  expect(blocks.at(-1)).toMatchObject({ paras: [[{ t: 'Warm regards,\nSalong Saga' }]] })
  expect(rationale).toBe('Written by simple rules, without AI, from your own words.')
})

// The words that address the writer fall away and the message stays: "Thank our customers" becomes
// "Thank you to our customers", and "Remind people to book" becomes "Book". A greeting such as
// "Hej!" is not taken as the subject, and the long Swedish sentence is kept whole rather than cut.
test.each([
  ['Let our customers know we are closed Friday', 'We are closed Friday'],
  ['Thank our customers for a great year', 'Thank you to our customers for a great year'],
  ['Remind people to book their Christmas cut. Keep it short.', 'Book your Christmas cut'],
  ['Invite our guests to the party on June 12 at 6 pm. There will be cake.', 'The party on June 12 at 6 pm'],
  ['Our summer sale starts on Monday. 20% off all products.', 'Our summer sale starts on Monday'],
  ['new spring menu', 'New spring menu'],
  ['Hej! Vi har nya stolar. Kom och prova dem.', 'Vi har nya stolar'],
  ['Skriv ett nyhetsbrev om vår nya höstmeny', 'Vår nya höstmeny'],
  ['Bjud in till vinprovning torsdag kl. 18. Det kostar 350 kr.', 'Vinprovning torsdag kl. 18'],
  ['Ett mejl till våra medlemmar om yogakursen i maj. Gör det kort och varmt.', 'Yogakursen i maj'],
  [
    'Vi öppnar redan kl. 7 varje dag, så att du hinner få en kopp kaffe och en nybakad bulle före jobbet.',
    'Vi öppnar redan kl. 7 varje dag, så att du hinner få en kopp kaffe och en nybakad bulle före jobbet',
  ],
  ['Wir haben ab Montag neue Öffnungszeiten. Kommt vorbei!', 'Wir haben ab Montag neue Öffnungszeiten'],
])('"%s" becomes an email "%s"', async (brief, subject) => {
  const { content } = await draft({ brief, links: [] })
  expect(content.subject).toBe(subject)
  // The subject must also stand in the blocks below the first one, so that the mail itself says
  // what the inbox promises.
  expect(content.blocks.slice(1).map(blockToMarkup).join('\n')).toContain(subject)
  // Subject ideas for the same brief must include the subject of the draft, so both operations
  // have to read a brief alike.
  const { result } = await callOperation('aiSubjectIdeas', { brief })
  expect(result).toMatchObject({ ideas: expect.arrayContaining([expect.objectContaining({ subject })]) })
})

// The chosen language is recorded in the mail, but greeting and signature follow the Swedish words
// of the brief, so that the text doesn't mix languages. A brief that is a mere instruction leaves
// nothing to say and is refused.
test('a draft in another language keeps the words of the brief, and says so', async () => {
  const { content, rationale } = await draft({ brief: 'Vi har stängt på midsommar', language: 'de' })
  expect([content.lang, rationale]).toEqual(['de', expect.stringMatching(/I cannot translate/)])
  expect(JSON.stringify(content)).toMatch(/Hej .*Varma hälsningar/)
  expect(await callOperation('aiDraftMail', { brief: 'Write an email' })).toEqual(
    refusal('FAILED_PRECONDITION', /^Say what your readers should know/),
  )
})

test('a text is rewritten with its markup, or refused', async () => {
  const text = 'A **bold. Word** here. And [a link. Yes](https://saga.se). Then more. And the end.'
  const rewrite = async (argument: object) =>
    (await callOperation('aiRewriteMailText', { text, ...argument })) as unknown
  // Full stops inside the bold words and the link must not count as ends of sentences. Shortening
  // drops the last sentence, clearing up starts a new paragraph after two sentences, and the third
  // instruction combines two wishes.
  for (const [instruction, rewritten] of [
    ['Make it shorter.', text.replace(' And the end.', '')],
    ['Make it clearer.', text.replace(' Then', '\n\nThen')],
    ['Make it friendlier and warmer.', `Hello everyone!\n\n${text}\n\n${ADDED_SENTENCES.en.warm}`],
  ])
    expect(await rewrite({ instruction }), instruction).toMatchObject({ result: { text: rewritten } })
  expect(await rewrite({ targetLang: 'sv' })).toEqual(refusal('FAILED_PRECONDITION', /cannot translate/))
  expect(await rewrite({ text: 'Tea', instruction: 'Make it shorter.' })).toEqual(
    refusal('FAILED_PRECONDITION', /nothing to change/),
  )
  // Three rewrites succeeded and two calls were refused, so refusals are not counted.
  expect(countAiUses()).toBe(3)
})

test.each(['en', 'sv'])('subjects are whole sentences of the email (%s)', async (lang) => {
  for (const kind of ['newsletter', 'announcement', 'welcome', 'letter'] as const) {
    const mail = buildStarter(kind, { lang, workspaceName: 'Salong Saga' })
    // The summary of the e-mail, built as in the editor's `SubjectsTab`.
    const pieces = [mail.subject, ...walkMailBlocks(mail).map(([block]) => blockSnippet(block))]
    const { result } = await callOperation('aiSubjectIdeas', { text: pieces.filter(Boolean).join('. ') })
    const { ideas } = result as { ideas: SubjectIdea[] }
    expect(ideas.length, kind).toBeGreaterThan(1)
    const whole = [mail.subject, ...walkMailBlocks(mail).map(([block]) => blockToMarkup(block))].join('\n')
    // The last idea is left out of this check; the others must be found in the mail word for word,
    // apart from upper and lower case.
    for (const { subject } of ideas.slice(0, -1)) {
      // If the subject doesn't occur in the mail, after is undefined and the match fails.
      // Otherwise the subject must be followed by the end, white space or a closing punctuation
      // mark, so it cannot stop in the middle of a word.
      const [, after] = whole.toLowerCase().split(subject.toLowerCase())
      expect(after, `${kind}: ${subject}`).toMatch(/^(?:$|[\s.!?])/)
    }
  }
})

test('only editors can use the operations', async () => {
  // The argument has the fields of several operations at once, so that one call fits all four
  // names. The viewer must be refused because of the role.
  for (const name of ['aiEditMail', 'aiDraftMail', 'aiRewriteMailText', 'aiSubjectIdeas'])
    expect(await callOperation(name, { text: 'a', brief: 'a', requestText: 'a' }, ove), name).toEqual(
      refusal('PERMISSION_DENIED', /role/),
    )
})
