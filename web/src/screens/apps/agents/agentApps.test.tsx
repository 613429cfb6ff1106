/*
 * Checks the setup texts that users paste into AI apps, the server names in them and the device
 * detection used for key names. The texts are compared in full, since other programs read them and
 * a changed space or quote could matter.
 */
import { expect, test } from 'vitest'
import { PRODUCT_SITE } from '../../../config.ts'
import { AGENT_APPS } from './agentApps.ts'
import { agentSetupSnippet, mcpServerName } from './agentSetupSnippet.ts'
import { detectDevice } from './detectDevice.ts'

const endpoint = `${window.location.origin}/api/mcp`
const key = 'bm_live_abc'
/**
 * Accents, quotes and an emoji are in here on purpose: the name ends up in a shell command, in
 * JSON and in TOML, and has to come out as cafe-are in each.
 */
const workspaceName = 'Café "Åre" 🎿'

// Accented letters lose their accent, but ø has no plain base letter and becomes a hyphen. A name
// with nothing usable leaves just the prefix. The last name would give 31 characters, 29 times "a"
// and then "-b"; the expected result is shortened and doesn't end in a hyphen.
test.each([
  ['Café Åre', 'brindlemark-cafe-are'],
  ['Smørrebrød', 'brindlemark-sm-rrebr-d'],
  ['🎿 !', 'brindlemark'],
  [undefined, 'brindlemark'],
  [`${'a'.repeat(29)} b`, `brindlemark-${'a'.repeat(29)}`],
])('the workspace %s has the MCP server name %s', (name, expected) => {
  expect(mcpServerName(name)).toBe(expected)
})

test('each app gets its setup text in exactly the right format', () => {
  const snippetFor = (id: Parameters<typeof agentSetupSnippet>[0], variant?: 'desktop' | 'code') =>
    agentSetupSnippet(id, { key, workspaceName, variant })

  expect(snippetFor('claude', 'code')).toBe(
    `claude mcp add --transport http -s user brindlemark-cafe-are ${endpoint} --header "Authorization: Bearer bm_live_abc"`,
  )
  // The backslash keeps AUTH_HEADER from being filled in by the test, so the setup text has the
  // placeholder itself. The value with the space is in env.
  expect(snippetFor('claude', 'desktop')).toBe(`{
  "mcpServers": {
    "brindlemark-cafe-are": {
      "command": "npx",
      "args": [
        "-y",
        "mcp-remote",
        "${endpoint}",
        "--header",
        "Authorization:\${AUTH_HEADER}"
      ],
      "env": {
        "AUTH_HEADER": "Bearer bm_live_abc"
      }
    }
  }
}`)
  expect(snippetFor('cursor')).toBe(`{
  "mcpServers": {
    "brindlemark-cafe-are": {
      "url": "${endpoint}",
      "headers": {
        "Authorization": "Bearer bm_live_abc"
      }
    }
  }
}`)
  expect(snippetFor('codex')).toBe(`[mcp_servers.brindlemark-cafe-are]
url = "${endpoint}"
http_headers = { "Authorization" = "Bearer bm_live_abc" }`)
  // Neither this text nor the next one has the key in it, which is why PasteStep lets both be
  // copied early.
  expect(snippetFor('chatgpt')).toBe(`${PRODUCT_SITE}/openapi.json`)
  expect(snippetFor('muse')).toBe(
    `Build a custom connector to Brindlemark. The connector brief is at ${PRODUCT_SITE}/connectors/muse.md and the OpenAPI document at ${PRODUCT_SITE}/openapi.json.`,
  )
})

test('without a key, the setup text has a placeholder', () => {
  // Only the apps whose text carries a key can match. The result follows the order of AGENT_APPS,
  // so reordering that list can break this test.
  const withPlace = AGENT_APPS.filter(({ id }) => agentSetupSnippet(id, {}).includes('Bearer bm_live_...'))
  expect(withPlace.map(({ id }) => id)).toEqual(['claude', 'codex', 'cursor'])
})

// Some devices look like others. The iPad row has the same user agent as the Mac and differs only
// in its touch points, 5 against 0. The Android row also contains "Linux", so Android has to win.
// The last row gives undefined, for which KeyStep uses a general word.
test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)', { platform: 'iPhone' }, 'iPhone'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', { maxTouchPoints: 5 }, 'iPad'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', { maxTouchPoints: 0 }, 'Mac'],
  ['Mozilla/5.0 (Linux; Android 15; Pixel 9)', { platform: 'Linux armv8l' }, 'Android'],
  ['Mozilla/5.0 (X11; CrOS x86_64 14541.0.0)', {}, 'Chromebook'],
  ['Mozilla/5.0', { userAgentData: { platform: 'Windows' } }, 'Windows'],
  ['Mozilla/5.0 (X11; Linux x86_64)', {}, 'Linux'],
  ['Mozilla/5.0', {}, undefined],
])('%s is recognised as %3$s', (userAgent, others, expected) => {
  expect(detectDevice({ userAgent, ...others })).toBe(expected)
})
