/*
 * Tests how a workspace connects its own AI keys, chooses a provider and models, and falls back to
 * the built-in AI. The tests call operations on a test server as the owner `saga` or the editor
 * `eva`, then compare the answers with the integration record. Sample keys stand for accounts, so
 * a key decides which provider accepts it and whether its use succeeds.
 */
import { expect, test } from 'vitest'
import { aiUsageDocId } from '../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDERS } from '../../../shared/apps/aiProviders.ts'
import { AI_SAMPLE_KEYS } from '../../platforms/aiProviders/aiAccounts.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

/**
 * The first sample key of each provider. The tests pair this list with `AI_PROVIDERS` by index, so
 * both must keep the same order.
 */
const KEYS = AI_SAMPLE_KEYS.map(({ keys }) => keys[0]?.key ?? '')
const OPENAI = KEYS[1] as string
/**
 * OpenAI accepts this key when it is connected, but using it fails because the account has no
 * balance.
 */
const EMPTY = AI_SAMPLE_KEYS[1]?.keys[1]?.key as string

const wsId = 'w1'
const { server, saga, eva } = openSalon({ owner: 'saga', editor: 'eva' })

const call = (name: string, data = {}, caller = saga) => server.call(name, { wsId, ...data }, caller)
const integration = () => server.records.get(`workspaces/${wsId}/integrations/ai`)
const connect = (provider: string, apiKey: string) => call('connectAiProvider', { provider, apiKey })

test('only the owner can manage the AI keys', async () => {
  for (const name of ['connectAiProvider', 'listAiModels', 'saveAiSettings', 'disconnectAiProvider']) {
    const data = { provider: 'openai', apiKey: OPENAI, active: null }
    expect(await call(name, data, eva)).toEqual(refusal('PERMISSION_DENIED', /role/))
  }
})

test('every provider can be connected, and no record contains its key', async () => {
  for (const [index, provider] of AI_PROVIDERS.entries()) {
    const key = KEYS[index] as string
    // The spaces around the key test the trimming: the hint must be the last four characters of
    // the key itself, not of the text as sent.
    const { result } = (await connect(provider, ` ${key} `)) as {
      result: { models: string[]; picked: object }
    }
    // The models picked for the workspace must be among those that the provider offers.
    expect(result.models).toEqual(expect.arrayContaining(Object.values(result.picked)))
    expect(integration()).toMatchObject({
      connected: { [provider]: { hint: key.slice(-4) } },
      models: { [provider]: result.picked },
    })
  }
  // Connecting a key doesn't make its provider active. That takes a separate `saveAiSettings`.
  expect(integration()).not.toHaveProperty('provider')
  // Searches the fields of every document, not just the integration record, so a key copied to
  // some other place fails the test too.
  const stored = JSON.stringify(Array.from(server.documents.all(), ({ fields }) => fields))
  expect(KEYS.filter((key) => stored.includes(key))).toEqual([])
})

test('a key of another provider is refused, and changes nothing', async () => {
  expect(await connect('mistral', OPENAI)).toEqual(refusal('FAILED_PRECONDITION', /local\/keys/))
  // This also needs records not to survive from the test before, which connected every provider.
  expect(integration()).toBeUndefined()
})

test('only a connected provider can be active, and disconnecting it activates the built-in AI', async () => {
  expect(await call('saveAiSettings', { active: 'openai' })).toEqual(
    refusal('FAILED_PRECONDITION', /ChatGPT/),
  )
  await connect('openai', OPENAI)
  await connect('mistral', KEYS[4] as string)
  await call('saveAiSettings', { active: 'openai' })
  // Mistral is connected but not active, so removing it must leave OpenAI as the provider.
  await call('disconnectAiProvider', { provider: 'mistral' })
  expect(integration()).toMatchObject({ provider: 'openai' })
  await call('disconnectAiProvider', { provider: 'openai' })
  // `toEqual` shows the difference between the two ways to clear: `provider` and `lastError` stay
  // as null, while the entries of the provider are gone from both maps.
  expect(integration()).toEqual({ provider: null, lastError: null, connected: {}, models: {} })
  expect(await call('listAiModels', { provider: 'openai' })).toEqual(refusal('FAILED_PRECONDITION', /Anslut/))
})

test('only models that the provider offers can be chosen, or those already stored', async () => {
  await connect('openai', OPENAI)
  const path = `workspaces/${wsId}/integrations/ai`
  // Stores a model that the provider doesn't offer, as if it had been withdrawn after the
  // workspace chose it. Saving `gpt-old` again must work, so that the owner can change `light`
  // alone.
  server.records.merge(path, { models: { openai: { compose: 'gpt-old', light: 'gpt-5' } } })
  const save = (compose: unknown) =>
    call('saveAiSettings', { modelsFor: 'openai', models: { compose, light: 'gpt-5-nano' } })
  expect(await save('gpt-old')).not.toHaveProperty('error')
  expect(integration()).toMatchObject({ models: { openai: { compose: 'gpt-old', light: 'gpt-5-nano' } } })
  // A model of another provider, an empty choice and a value that isn't text all get the same
  // refusal.
  for (const model of ['claude-opus-4-5', '', 7]) {
    expect(await save(model)).toEqual(refusal('FAILED_PRECONDITION', /Välj en annan/))
  }
})

test('if the key fails, the built-in AI is used and the reason is stored', async () => {
  const write = () => call('aiCompose', { brief: 'New times' }, eva)
  await connect('openai', EMPTY)
  // The key is connected but not active, so the built-in AI writes the text and the bad key leaves
  // no error.
  await write()
  expect(integration()).not.toHaveProperty('lastError')

  await call('saveAiSettings', { active: 'openai' })
  // The member still gets a text, although the active key fails. Only the record tells of the
  // failure.
  expect(await write()).toMatchObject({ result: { baseText: expect.stringContaining('New times') } })
  expect(integration()).toMatchObject({ lastError: expect.stringContaining('inget saldo') })

  // A new key for the active provider clears the old error at once and keeps the provider active.
  await connect('openai', OPENAI)
  expect(integration()).toMatchObject({ provider: 'openai', lastError: null })
})

test('the messages of the agent say when it does not use the chosen AI', async () => {
  const isFallback = async () => {
    const { result } = (await call('managerChat', { text: 'What is in the calendar?' }, eva)) as {
      result: { threadId: string }
    }
    const messages = server.records.list(`workspaces/${wsId}/managerThreads/${result.threadId}/messages`)
    // Messages without the mark are dropped, so an empty list means that no message reports a
    // fallback.
    return messages.map(({ aiFallback }) => aiFallback).filter(Boolean)
  }
  expect(await isFallback()).toEqual([])
  // The agent falls back with OpenAI but not with Anthropic, though both keys work.
  for (const [provider, key, expected] of [
    ['openai', OPENAI, [true]],
    ['anthropic', KEYS[0] as string, []],
  ] as const) {
    await connect(provider, key)
    await call('saveAiSettings', { active: provider })
    expect(await isFallback()).toEqual(expected)
  }
})

test('every use of the AI is counted in its month', async () => {
  // A month without a record counts as 0.
  const calls = () =>
    server.records.get(`workspaces/${wsId}/aiUsage/${aiUsageDocId(server.clock.now())}`)?.calls ?? 0
  const text = 'Klippning i dag'
  // The last value is how much the month's count must grow. The rows with 0 show that a call which
  // gets no AI work done isn't counted.
  for (const [name, data, uses] of [
    ['aiCompose', { brief: text }, 1],
    ['aiCompose', {}, 0],
    ['aiRewrite', { text }, 1],
    ['aiRewrite', { text, instruction: 'shorter' }, 0],
    ['aiHashtags', { text }, 1],
    ['aiTranscribe', { seconds: 3 }, 0],
    ['aiCheckPost', { text }, 1],
    ['managerChat', { text: 'What is in the calendar?' }, 1],
    ['proposePlan', {}, 1],
  ] as const) {
    const before = Number(calls())
    await call(name, data, eva)
    // The name is part of the comparison so that a failure shows which operation miscounted.
    expect([name, Number(calls()) - before]).toEqual([name, uses])
  }
})
