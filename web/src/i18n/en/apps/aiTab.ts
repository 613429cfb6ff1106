/**
 * Words that explain where the AI comes from, in two parts: the included one, which needs no
 * setup, and an optional key of the user's own. The second part changes who pays, since the
 * provider then bills the user directly.
 */
export const aiTab = {
  'aiTab.included.title': '{name} runs on Claude',
  'aiTab.included.text':
    '{name} uses Claude, the AI from Anthropic. It also does the writing help, the week plans and the AI replies to messages.',
  'aiTab.included.nothingToDo': 'It is included, and there is nothing you have to connect.',
  'aiTab.own.title': 'Use your own AI key (optional)',
  'aiTab.own.text':
    'Do you already pay for Claude, ChatGPT, Gemini, DeepSeek or Mistral? Connect that key, and the AI in Brindlemark runs on your account with them, and they bill you. Most people skip this.',
  'aiTab.own.help': 'How it works',
}
