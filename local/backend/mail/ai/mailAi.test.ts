import { beforeEach, expect, test } from 'vitest'
import { checkMail } from '../../../../shared/mail/check/checkMail.ts'
import { blockSnippet } from '../../../../shared/mail/document/blockMarkup.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { parseMailText } from '../../../../shared/mail/document/mailMarkup.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { buildStarter, STARTER_KINDS } from '../../../../shared/mail/starters/buildStarter.ts'
import { TestMails } from '../../../documents/testMails.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { getBlockText } from './editContext.ts'
import { editMail } from './editMail.ts'

const WORKSPACE = 'workspaces/w1'

const { server, saga, ove } = openSalon({ editor: 'saga', viewer: 'ove' })

beforeEach(() => {
  set('brand/profile', { website: 'salongsaga.se' })
  set('media/m1', { kind: 'image', status: 'ready', name: 'Latte', width: 800, height: 600 })
  set('media/film', { kind: 'video', status: 'ready' })
  set('posts/new', publishedPost('Ny latte! #kaffe', ['film', 'm1'], 2))
  set('posts/old', publishedPost('Vi har nya stolar.', ['m0'], 1))
})

const set = (path: string, data: object) => server.records.set(`${WORKSPACE}/${path}`, { ...data })
const publishedPost = (baseText: string, mediaIds: string[], day: number) => ({
  status: 'published',
  baseText,
  mediaIds,
  scheduledAt: new Date(Date.UTC(2026, 0, day)),
})
const callOperation = async (name: string, argument: object, person = saga) =>
  (await server.call(name, { wsId: 'w1', ...argument }, person)) as { result: never }
const countAiUses = () =>
  server.records
    .list<{ calls?: number }>(`${WORKSPACE}/aiUsage`)
    .reduce((all, { calls = 0 }) => all + calls, 0)

const INTRO =
  'Hi {{first_name|there}},\n\nWe open at kl. 9 on [date. Or so]. See [our page](https://saga.se). Bring tea.'
const MAIL = normalizeMail({
  subject: 'Our news',
  blocks: [
    { id: 'head', type: 'heading', runs: [{ t: 'News' }] },
    { id: 'text', type: 'text', paras: parseMailText(INTRO) },
    { id: 'pict', type: 'image' },
    { id: 'more', type: 'text', paras: parseMailText('One thing. Another thing. 🎉 A third thing.') },
    { id: 'sign', type: 'text', paras: parseMailText('See you soon,\nSaga') },
    { id: 'tiny', type: 'text', style: 'small', paras: parseMailText('Terms. And more terms.') },
  ],
})

interface Edited {
  changed: string[]
  content?: MailDocument
  summary: string
}

async function edit(requestText: string, selectedBlockId: string | null = null, content: unknown = MAIL) {
  const { result } = await callOperation('aiEditMail', { content, requestText, selectedBlockId })
  return result as Edited
}

const blockToJson = (mail: MailDocument | undefined, id: string) =>
  JSON.stringify(walkMailBlocks(mail ?? MAIL).find(([block]) => block.id === id)?.[0])

test.each<[changed: string[], ...requests: string[]]>([
  [
    ['text'],
    'Shorter intro',
    'Kortare inledning',
    'make the intro a bit shorter please',
    'korta ner inledningen',
  ],
  [
    ['sign'],
    'Warmer tone',
    'Varmare ton',
    'Make the email friendlier',
    'make it sound warmer',
    'kan du göra mejlet varmare?',
  ],
  [['head'], 'Bigger heading', 'Större rubrik', 'make the heading bigger', 'Rubriken är för liten'],
  [['theme'], 'Pill shaped buttons', 'Runda knappar', 'make the buttons round', 'Gör knapparna runda'],
  [['pict'], 'Use the photo from my latest post', 'Använd bilden från mitt senaste inlägg'],
  [['pict'], 'use the latte photo', 'använd lattebilden'],
  [['pict'], 'add an image', 'lägg till en bild', 'use another photo', 'lägg in ett foto', 'byt bild'],
  [['text', 'more'], 'Make it shorter', 'Kortare tack', 'gör allt kortare', 'make everything shorter'],
  [['head', 'meta'], 'replace news with gossip', 'byt news mot skvaller'],
  [['head', 'theme'], 'Bigger heading and round buttons', 'Större rubrik och runda knappar'],
])('changes the blocks %j when asked for "%s"', async (changed, ...requests) => {
  for (const request of requests) {
    const answer = await edit(request)
    expect([answer.changed, answer.summary], request).toEqual([
      changed,
      expect.stringMatching(/simple rules, without AI\.$|enkla regler, utan AI\.$/),
    ])
    expect(answer.content?.blocks.map(({ id }) => id)).toEqual(MAIL.blocks.map(({ id }) => id))
  }
  expect(countAiUses()).toBe(requests.length)
})

test('a button to the website goes above the signature, with a label in the language of the email', async () => {
  const { changed, content } = await edit('Lägg till en knapp till vår webbplats')
  const button = content?.blocks[4]
  expect(button).toMatchObject({ id: changed[0], label: 'Visit our website', href: 'https://salongsaga.se' })
  set('brand/profile', {})
  expect(await edit('Add a button to our website')).toEqual({
    changed: [],
    summary: expect.stringMatching(/^Nothing was changed\. I do not know your website/),
  })
  const named = await edit('add a button "Book" to https://saga.se/boka?a=1.2')
  expect(named.content?.blocks[4]).toMatchObject({ label: 'Book', href: 'https://saga.se/boka?a=1.2' })
})

test.each([
  ['add a button to saga.se/boka', 'Book now', 'https://saga.se/boka'],
  ['lägg till en knapp till https://saga.se/priser.', 'See the prices', 'https://saga.se/priser'],
  ['add a button to www.cafe.se, and make the heading bigger', 'Go to cafe.se', 'https://www.cafe.se'],
  ['Add a button', 'Visit our website', 'https://salongsaga.se'],
])('"%s" makes a button "%s"', async (request, label, href) => {
  expect((await edit(request)).content?.blocks[4]).toMatchObject({ label, href })
})

test('a button is added once, before the signature, wherever that stands', async () => {
  const paras = parseMailText('Brunch on Saturdays.\n\nWarm regards,\nSaga')
  const mail = normalizeMail({ blocks: [{ id: 'text', type: 'text', paras }] })
  const { content } = await edit('Add a button to our website', null, mail)
  expect(content?.blocks).toMatchObject([{ id: 'text' }, { type: 'button' }, { paras: [paras[1]] }])
  const signature = content?.blocks[2]?.id
  for (const request of ['Add a button to our website', 'Lägg till en knapp till vår hemsida']) {
    expect(await edit(request, signature, content), request).toEqual({
      changed: [],
      summary: expect.stringMatching(/already has a button.*Visit our website|har redan en knapp/),
    })
  }
  const booking = await edit('add a button to saga.se/boka', signature, content)
  expect(booking.content?.blocks.map(({ type }) => type)).toEqual(['text', 'button', 'button', 'text'])
})

test('a request for a photo adds one that the email does not show yet, or says that there is none', async () => {
  const shown = normalizeMail({ blocks: [{ id: 'pict', type: 'image', mediaId: 'm1' }] })
  const latteRequest = 'add a photo of our latte'
  expect((await edit(latteRequest, null, shown)).summary).toMatch(
    /already shows "Latte".*no other photo.*"latte"/,
  )
  expect((await edit('add a photo of our coffee', null, shown)).summary).toMatch(/no photo.*"coffee"/)
  set('media/m2', { kind: 'image', status: 'ready', name: 'Latte with a heart' })
  for (const request of [latteRequest, 'lägg till en bild på vårt latte']) {
    const { content } = await edit(request, null, shown)
    expect(content?.blocks, request).toMatchObject([{ mediaId: 'm1' }, { mediaId: 'm2' }])
  }
  expect((await edit('use the latte photo', null, shown)).content?.blocks).toMatchObject([{ mediaId: 'm2' }])
})

test('an added photo leaves the first in place, and problems are told in the language of the request', async () => {
  server.records.merge(WORKSPACE, { locale: 'sv' })
  const shown = normalizeMail({ blocks: [{ id: 'pict', type: 'image', mediaId: 'm1' }] })
  expect((await edit('add an image', null, shown)).summary).toMatch(/^Nothing.*no other photo/)
  set('media/m2', { kind: 'image', status: 'ready' })
  const { content } = await edit('lägg till en bild', null, shown)
  expect(content?.blocks).toMatchObject([{ mediaId: 'm1' }, { mediaId: 'm2' }])
  set('posts/new', publishedPost('Ny latte!', ['m2'], 2))
  for (const request of ['Add the photo from my latest post', 'lägg till bilden från mitt senaste inlägg']) {
    const added = await edit(request, null, shown)
    expect(added.content?.blocks, request).toMatchObject([{ mediaId: 'm1' }, { mediaId: 'm2' }])
    expect((await edit(request, null, added.content)).changed, request).toEqual([])
  }
  set('posts/new', publishedPost('Ny latte!', ['gone'], 2))
  expect((await edit('Use the photo from my latest post')).summary).toMatch(/I find no photo in the posts/)
})

test.each(['make the intro friendlier', 'gör inledningen vänligare'])(
  '"%s" greets people by name',
  async (request) => {
    const blocks = ['One thing.', 'Another thing.'].map((t) => ({ type: 'text', paras: [[{ t }]] }))
    const { content } = await edit(request, null, { blocks })
    expect(content?.blocks).toMatchObject([{ paras: [[{}, { tag: 'first_name' }, {}], {}] }, { paras: [{}] }])
  },
)

test('a sentence that is removed from the text is also removed from the preheader', async () => {
  const preheader = 'We open at nine. Bring tea.'
  const text = { type: 'text', paras: [[{ t: 'We open at nine. Bring tea.' }]] }
  const { content } = await edit('shorter', null, { subject: 'News', preheader, blocks: [text] })
  expect(content?.preheader).toBe('We open at nine.')
})

test.each([
  [
    ['Kürzeres Intro', 'Wärmerer Ton', 'Button zu unserer Website hinzufügen'],
    'Liebe Gäste,\n\nWir haben jetzt auch am Montag für euch geöffnet. Kommt vorbei. Es gibt Tee.',
    ['Liebe Gäste,', 'am Montag', 'Wir freuen uns auf dich.', 'Zu unserer Website'],
  ],
  [
    ['Intro plus courte', 'Style plus chaleureux', 'Ajouter un bouton vers notre site web'],
    'Nous sommes maintenant ouverts le lundi pour vous. Passez nous voir. Il y a du thé.',
    ['Bonjour ', 'le lundi', 'Au plaisir de vous voir bientôt.', 'Voir notre site'],
  ],
])('%j adds no words of another language to an email', async (requests, text, said) => {
  let content = normalizeMail({ blocks: [{ id: 'text', type: 'text', paras: parseMailText(text) }] })
  for (const request of requests) {
    const edited = await edit(request, null, content)
    expect(edited.changed, request).not.toEqual([])
    content = edited.content ?? content
  }
  const whole = JSON.stringify(content.blocks)
  for (const words of said) expect(whole).toContain(words)
  expect(whole).not.toMatch(/Hi |forward|Visit our/)
})

test('no request makes an email larger than its limits, or takes long', async () => {
  const text = { type: 'text', paras: [[{ t: 'a' }]] }
  const cols = Array.from({ length: 3 }, () => ({ blocks: Array.from({ length: 6 }, () => text) }))
  const largest = { blocks: Array.from({ length: 60 }, () => ({ type: 'columns', ratio: '1:1:1', cols })) }
  const grow = (times: number) =>
    Array.from({ length: times }, () => 'replace "a" with "a a a a a a"').join(', ')
  const begun = performance.now()
  expect((await edit(grow(6), null, largest)).summary).toMatch(/too long for its place/)
  expect((await edit(grow(11), null, largest)).summary).toMatch(/a few things at a time/)
  expect(performance.now() - begun).toBeLessThan(2000)
})

test('a shorter text loses whole sentences, but no link, merge tag or half a detail in brackets', async () => {
  let { content } = await edit('Shorter intro')
  expect(blockToJson(content, 'text')).toContain('there')
  for (let time = 0; time < 3; time++)
    content = (await edit('shorter intro', 'text', content)).content ?? content
  const [greeting, body] = (content?.blocks[1] as { paras: unknown[] } | undefined)?.paras ?? []
  expect(greeting).toEqual(parseMailText(INTRO)[0])
  expect(body).toEqual(
    parseMailText('We open at kl. 9 on [date. Or so]. See [our page](https://saga.se).')[0],
  )
})

test('replacing a word leaves merge tags as they are', async () => {
  const mail = {
    subject: 'Your name, {{first_name|my name}}',
    blocks: [{ type: 'button', label: 'Name: {{name}}' }],
  }
  const { content } = await edit('replace name with title', null, mail)
  expect(content).toMatchObject({
    subject: 'Your title, {{first_name|my name}}',
    blocks: [{ label: 'Title: {{name}}' }],
  })
  const untagged = await edit('replace "{{first_name|my name}}" with "Friend"', null, mail)
  expect(untagged.content?.subject).toBe('Your name, Friend')
})

test('a whole text is replaced only if it is clear which one is meant', async () => {
  const text = (id: string) => ({ id, type: 'text', paras: [[{ t: id }]] })
  const cols = [{ blocks: [text('left')] }, { blocks: [text('right')] }]
  const heading = { id: 'head', type: 'heading', text: 'News' }
  const mail = { blocks: [heading, text('only'), { id: 'cols', type: 'columns', ratio: '1:1', cols }] }
  const request = 'write "Hello" instead'
  for (const id of ['cols', 'head']) expect((await edit(request, id, mail)).changed, id).toEqual([])
  expect((await edit(request, 'right', mail)).changed).toEqual(['right'])
  expect((await edit(request, null, mail)).changed).toEqual(['only'])
})

test('"it" means the selected block', async () => {
  expect((await edit('Shorter', 'more')).changed).toEqual(['more'])
  expect((await edit('make it bigger', 'head')).changed).toEqual(['head'])
  expect((await edit('make it bigger', 'more')).changed).toEqual([])
  expect((await edit('ta bort emojierna', 'text')).summary).toMatch(/^Inget ändrades\. Det är redan så/)
})

test.each([
  'Translate it to Swedish',
  'Something with more oomph',
  'Bigger heading, and like Strindberg',
  '?',
])('"%s" changes nothing, and says what could be changed', async (request) => {
  expect(await edit(request)).toEqual({
    changed: [],
    summary: expect.stringMatching(/^(?:Nothing was changed|Inget ändrades)\. .*(?:website|webbplats)/),
  })
  expect(countAiUses()).toBe(0)
})

test('an edit keeps any email valid, and lists exactly the parts that it has changed', async () => {
  const mails = new TestMails(33)
  const requests = ['Shorter intro', 'warmer', 'Större rubrik', 'no emoji', 'Add: Hello', 'byt x mot y']
  for (let count = 0; count < 1500; count++) {
    // Normalise twice: a text that was cut after a space loses that space only the second time.
    const before = normalizeMail(normalizeMail(mails.mail()))
    const ids = walkMailBlocks(before).map(([{ id }]) => id)
    const request = requests[count % requests.length] as string
    const selectedId = ids[count % 5]
    const { mail, changed } = editMail(server, WORKSPACE, { content: before, request, selectedId })
    expect(walkMailBlocks(mail).map(([{ id }]) => id)).toEqual(ids)
    if (changed.length === 0) expect(mail).toEqual(before)
    else expect(mail).not.toEqual(before)
    expect([...ids, 'meta', 'theme']).toEqual(expect.arrayContaining(changed))
  }
})

test('malicious texts do not slow the rules down', async () => {
  const nasty = [
    '[',
    '[a](',
    '**a',
    '_a ',
    '{{a',
    'a. ',
    '\n\n',
    ' ',
    '😀',
    'é!?',
    '\u{f0000}',
    'hej, ',
    'and make it ',
  ]
  const begun = performance.now()
  for (const piece of nasty) {
    const t = piece.repeat(1800 / piece.length)
    const paras = Array.from({ length: 40 }, () => [{ t }])
    const content = { subject: t, blocks: Array.from({ length: 5 }, () => ({ type: 'text', paras })) }
    await edit('shorter, warmer, no emoji', null, content)
    await callOperation('aiEditMail', { content: MAIL, requestText: t })
    await callOperation('aiDraftMail', { brief: t })
    await callOperation('aiSubjectIdeas', { text: t.repeat(2) })
    const text = piece.repeat(80_000 / piece.length)
    for (const instruction of ['Make it shorter.', 'Make it clearer.']) {
      await callOperation('aiRewriteMailText', { text, instruction })
    }
  }
  expect(performance.now() - begun).toBeLessThan(20_000)
})

interface Drafted {
  content: MailDocument
  rationale: string
}

test('a brief becomes a complete email', async () => {
  const { result } = await callOperation('aiDraftMail', {
    brief: 'Tell our members about the new class on Tuesdays at 18. Keep it short.',
    goal: 'get people to book',
    language: '',
    links: ['saga.se/boka', 'javascript:alert(1)'],
    usePosts: true,
  })
  const { content, rationale } = result as Drafted
  expect(content).toMatchObject({ subject: 'The new class on Tuesdays at 18', lang: 'en' })
  expect(normalizeMail(content)).toEqual(content)
  const blocks = walkMailBlocks(content).map(([block]) => block)
  expect(blocks.map(({ type }) => type).slice(0, 4)).toEqual(['text', 'heading', 'text', 'button'])
  expect(blocks.find(({ type }) => type === 'button')).toMatchObject({
    label: 'Book now',
    href: 'https://saga.se/boka',
  })
  const posts = blocks.filter(({ type }) => type === 'post')
  expect(posts).toMatchObject([{ postId: 'new', caption: 'Ny latte!', href: '' }, { postId: 'old' }])
  expect(JSON.stringify(content)).not.toMatch(/members|short|javascript|kaffe/)
  expect(rationale).toMatch(/^Written by simple rules, without AI, .* 2 latest posts\.$/)
  const findings = checkMail(content, { urls: { site: 'https://b.se', linkHost: 'b.se' } } as never)
  expect(JSON.stringify(findings)).not.toMatch(/placeholder|link_no_url/)
})

test.each([
  ['Let our customers know we are closed Friday', 'We are closed Friday'],
  ['Thank our customers for a great year', 'Thank you for a great year'],
  ['Tell people we have moved to 5 Main Street', 'We have moved to 5 Main Street'],
  ['Write an email to tell our members that we have a new sauna', 'We have a new sauna'],
  ['Bjud in till vår sommarfest den 12 juni klockan 18', 'Vår sommarfest den 12 juni klockan 18'],
  ['Tacka kunderna för ett fint år', 'Tack för ett fint år'],
  ['Informera om nya priser', 'Nya priser'],
  ['Berätta att vi har flyttat till Storgatan 5', 'Vi har flyttat till Storgatan 5'],
  ['Berätta för våra kunder att vi inte har öppet på lördag', 'Vi har inte öppet på lördag'],
  ['Write an email about the party on June 12. There will be food and music.', 'The party on June 12'],
  ['Skriv ett mejl om festen den 12 juni. Det blir mat och musik.', 'Festen den 12 juni'],
  [
    'Can you make a newsletter with our new opening hours: Mon-Fri 9-18?',
    'Our new opening hours: Mon-Fri 9-18',
  ],
  ['Gör ett nyhetsbrev med våra nya öppettider: mån-fre 9-18', 'Våra nya öppettider: mån-fre 9-18'],
  ['Invite your friends to our party on June 12', 'Invite your friends to our party on June 12'],
  ['Presents for everyone', 'Presents for everyone'],
  [
    'Ny brunchmeny på lördagar 10–14. Pannkakor, ägg och färsk juice. Boka bord på hemsidan.',
    'Ny brunchmeny på lördagar 10–14',
  ],
  [
    'Vi har nya öppettider från och med måndag den 12 januari och vi öppnar redan klockan sju varje dag',
    'Vi har nya öppettider från och med måndag den 12 januari',
  ],
  [
    'We have pancakes, eggs, juice, coffee, tea, cakes and bread for the whole family. There is room for you all.',
    'There is room for you all',
  ],
  ['new opening hours', 'New opening hours'],
  ['nya öppettider', 'Nya öppettider'],
])('"%s" becomes an email "%s" that is ready to send', async (brief, subject) => {
  for (const locale of ['en', 'sv']) {
    server.records.merge(WORKSPACE, { locale })
    const { content, rationale } = (await callOperation('aiDraftMail', { brief, links: ['saga.se'] }))
      .result as Drafted
    expect([content.subject, rationale]).toEqual([
      subject,
      expect.not.stringMatching(/translate|översätta|left out/),
    ])
    expect(JSON.stringify(content)).toMatch(/Warm regards|Varma hälsningar/)
    const { errors, warnings } = checkMail(content, {
      urls: { site: 'https://b.se', linkHost: 'b.se' },
    } as never)
    const onlyTheBusinessKnows = ['text_too_short', 'placeholder_text']
    const found = [...errors, ...warnings].map(({ code }) => code)
    expect(found.filter((code) => !onlyTheBusinessKnows.includes(code))).toEqual([])
  }
})

test.each<[brief: string, language: string, text: RegExp, about: RegExp]>([
  ['Vi har stängt på midsommar', 'sv', /Bra att veta.*Välkommen en annan dag/, /ord\.$/],
  [
    'We are closed on Friday',
    'sv',
    /^(?!.*(?:Hej|Välkommen)).*We are closed on Friday\./,
    /cannot translate/,
  ],
  ['Vi har nya stolar', 'de', /^(?!.*Hej).*Vi har nya stolar\./, /inte översätta/],
])('a draft of "%s" in the language %s', async (brief, language, text, about) => {
  const { result } = await callOperation('aiDraftMail', { brief, language })
  const { content, rationale } = result as Drafted
  expect([content.lang, JSON.stringify(content.blocks)]).toEqual([language, expect.stringMatching(text)])
  expect(rationale).toMatch(about)
})

test('a text is rewritten with its markup, or refused', async () => {
  const text = 'A **bold. Word** here. And [a link. Yes](https://saga.se). Then more. And more.'
  const rewrite = async (how: object) =>
    (await callOperation('aiRewriteMailText', { text, ...how })) as unknown
  expect(await rewrite({ instruction: 'Make it shorter.' })).toMatchObject({
    result: { text: 'A **bold. Word** here. And [a link. Yes](https://saga.se). Then more.' },
  })
  expect(await rewrite({ instruction: 'Make it clearer.' })).toMatchObject({
    result: { text: 'A **bold. Word** here. And [a link. Yes](https://saga.se).\n\nThen more. And more.' },
  })
  expect(await rewrite({ instruction: 'Make it friendlier and warmer.' })).toMatchObject({
    result: { text: `${text}\n\nWe look forward to seeing you.` },
  })
  expect(countAiUses()).toBe(3)
  expect(await rewrite({ targetLang: 'sv' })).toEqual(refusal('FAILED_PRECONDITION', /inte översätta/))
  expect(countAiUses()).toBe(3)
})

test('a label or a text whose language is unclear gets no friendly closing', async () => {
  for (const text of ['[Month] on the mat', 'Bring tea.', 'Ta med te.']) {
    expect(
      await callOperation('aiRewriteMailText', { text, instruction: 'Make it friendlier.' }),
      text,
    ).toEqual(refusal('FAILED_PRECONDITION', /./))
  }
})

test.each(['en', 'sv'])('subjects are whole sentences or headings of a starter (%s)', async (lang) => {
  for (const kind of STARTER_KINDS) {
    const mail = buildStarter(kind, { lang, workspaceName: 'Salong Saga' })
    const texts = walkMailBlocks(mail).map(([block]) => getBlockText(block))
    // The summary of the e-mail, built as in the editor's `SubjectsTab`.
    const pieces = [mail.subject, ...walkMailBlocks(mail).map(([block]) => blockSnippet(block))]
    const text = pieces.filter(Boolean).join('. ').slice(0, 2000)
    const { ideas } = (await callOperation('aiSubjectIdeas', { text })).result as {
      ideas: { subject: string; preheader: string }[]
    }
    for (const idea of ideas.flatMap(({ subject, preheader }) => [subject, preheader]).filter(Boolean)) {
      const words = idea.toLowerCase().replace(/\.$/, '')
      const place = [mail.subject, ...texts].join('\n').toLowerCase().split(words)
      expect(place.length, `${kind}: ${idea}`).toBeGreaterThan(1)
      expect(place[1], `${kind}: ${idea}`).toMatch(/^(?:$|[\s.!?])/)
      expect(idea).not.toMatch(/^(?:Hi|Hej|Salong Saga$)|[[\]]|\.\.$/)
    }
  }
})

test('subjects come from the email’s own words', async () => {
  const ideas = async (argument: object) =>
    ((await callOperation('aiSubjectIdeas', argument)).result as { ideas: { subject: string }[] }).ideas.map(
      ({ subject }) => subject,
    )
  const text =
    'Our news. Hi ,. New yoga class at 18. Have you tried the tea?. Yoga at 18 again. Fill in [date]'
  expect(await ideas({ text })).toEqual(['Have you tried the tea?', 'New yoga class at 18'])
  expect(await ideas({ brief: 'Write an email about our sauna' })).toContain('Our sauna')
  const drafted =
    'Ny brunchmeny 10–14. Pannkakor, ägg och färsk…. Lately from us. Would you like to know more? You are welcome to get in touch.'
  expect(await ideas({ text: drafted })).toEqual(['Ny brunchmeny 10–14'])
  expect(await ideas({ text: '' })).toEqual([])
  expect(countAiUses()).toBe(3)
})

test('only editors can use the operations, and an email that is too large for a record is refused', async () => {
  for (const name of ['aiEditMail', 'aiDraftMail', 'aiRewriteMailText', 'aiSubjectIdeas']) {
    expect(await callOperation(name, { text: 'a', brief: 'a', requestText: 'a' }, ove), name).toEqual(
      refusal('PERMISSION_DENIED', /role/),
    )
  }
  expect(
    await callOperation('aiEditMail', { requestText: 'shorter', content: 'x'.repeat(1_000_001) }),
  ).toEqual(refusal('FAILED_PRECONDITION', /för långt/))
})
