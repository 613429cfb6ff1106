/**
 * Words for the apps page: importing contacts, linking bookings and sales, and connecting AI apps
 * by key. Setup runs in three steps, level, key, paste, and the key comes first because it goes
 * into the pasted text. Step numbers restart for each app, so adding or moving a step means
 * renumbering that app's group. Names for apps tied to a computer take {device}; the lowercase
 * fallback gives "Codex on this computer". Codex text goes at the end of its file, since TOML
 * accepts further tables there, while the JSON files of Claude Desktop and Cursor need the new
 * part beside the existing servers.
 */
export const apps = {
  'apps.contacts.title': 'Bring your contacts in',
  'apps.contacts.text':
    'Move the people on your email list to Brindlemark. Nothing is deleted where they come from.',
  'apps.csv.name': 'CSV file',
  'apps.csv.text':
    'Kit, MailerLite, Shopify and others: save your list there as a CSV file and bring it in here.',
  'apps.brevo.name': 'Brevo',
  'apps.brevo.text':
    'Bring your contacts in from Brevo directly with an API key. Whoever unsubscribed stays unsubscribed.',
  'apps.klaviyo.name': 'Klaviyo',
  'apps.klaviyo.text':
    'Bring your profiles in from Klaviyo directly with a read-only key. Whoever unsubscribed stays unsubscribed.',
  'apps.bookings.title': 'Bookings and sales',
  'apps.bookings.text':
    'Connect the system where people book your classes, and Stripe. Then Brindlemark sees which DMs, emails and pages turn into bookings and purchases.',
  'apps.work.title': 'Work in Brindlemark from another app',
  'apps.work.text':
    'Let an AI app you already use read your calendar and write posts in Brindlemark. Every app gets its own key, and you choose what it may do.',
  'apps.advanced.title': 'Advanced: make a key by hand',
  'apps.advanced.text':
    'For your own code, or another app that can send web requests. You choose the name and the level yourself.',
  'apps.keys.title': 'Your keys',
  'apps.keys.text':
    'Every app you connect gets a key, and it shows here. Revoke a key and the app stops working in Brindlemark at once.',
  'apps.keys.created': 'Created {when}',
  'apps.keys.revokeNamed': 'Revoke {name}',
  'apps.setup.open': 'Get started',
  'apps.setup.step1': 'Choose what the app may do',
  'apps.setup.step2': 'Copy your key',
  'apps.setup.step3': 'Paste it into {app}',
  'apps.setup.recommended': 'Recommended',
  'apps.level.read': 'It can look at your posts and your calendar but change nothing.',
  'apps.level.draft': 'It can write drafts. Nothing goes out until you schedule it.',
  'apps.level.publish': 'It can also schedule and publish posts without asking you.',
  'apps.setup.keyName': 'The name of the key',
  'apps.setup.keyNameHint': 'The name helps you find the key later. Change it if you like.',
  'apps.setup.make': 'Make my key',
  'apps.setup.copyKey': 'Copy the key',
  'apps.setup.shownOnce': 'Shown once. Treat it like a password.',
  'apps.setup.pasteThis': 'Text to paste',
  'apps.setup.keyFirst': 'Make your key in step 2 first. It goes into the text to paste.',
  'apps.setup.done': 'Done',
  'apps.setup.cancel': 'Close',
  'apps.setup.help': 'The full help for {app}',
  'apps.setup.afterDone':
    'After Done the key is hidden for good. Find it by its name under Your keys, where you can revoke it.',
  'apps.device.unknown': 'this computer',
  'apps.muse.name': 'Meta Muse',
  'apps.muse.text': "Meta's AI agent. It can read your calendar and write drafts in your brand voice.",
  'apps.muse.keyName': 'Meta Muse',
  'apps.muse.levelNote':
    'Muse starts with drafts, so nothing goes out without you. For another level, make a key by hand under Advanced at the bottom of the page.',
  'apps.muse.step1': 'Open Muse and send this message:',
  'apps.muse.step2':
    'When Muse asks for the key, put it in the Secure Credentials Store of Muse under the name BRINDLEMARK_API_KEY. Never paste the key into the chat.',
  'apps.muse.step3': 'When Sentinel asks, allow the connection to {host}.',
  'apps.muse.step4': 'Try it: ask Muse what is in your Brindlemark calendar next week.',
  'apps.claude.name': 'Claude',
  'apps.claude.text':
    'Plan and write posts in a chat with Claude: on the Claude website with sign-in, or in Claude Desktop and Claude Code with a key.',
  'apps.claude.keyName': 'Claude on {device}',
  'apps.claude.which': 'Which Claude app?',
  'apps.claude.desktop.name': 'Claude Desktop',
  'apps.claude.code.name': 'Claude Code',
  'apps.claude.desktop.step1':
    'Claude Desktop needs the npx runner on the computer. It comes with Node.js, which you download from nodejs.org.',
  'apps.claude.desktop.step2':
    'In Claude Desktop, open Settings, then Developer, then Edit Config. A file named claude_desktop_config.json opens.',
  'apps.claude.desktop.step3':
    'Paste this into the file and save. If the file already lists other servers, put the Brindlemark part beside them.',
  'apps.claude.desktop.step4':
    'Quit Claude Desktop, open it again and ask what is in your Brindlemark calendar.',
  'apps.claude.code.step1': 'Open a terminal and paste this line. Your key is already in it.',
  'apps.claude.code.step2': 'Press Enter, start Claude Code and ask what is in your Brindlemark calendar.',
  'apps.chatgpt.name': 'ChatGPT',
  'apps.chatgpt.text':
    'Connect ChatGPT with sign-in, or make your own GPT that reads your calendar and writes posts in Brindlemark.',
  'apps.chatgpt.keyName': 'ChatGPT',
  'apps.chatgpt.step1':
    'Open the GPT editor in ChatGPT and choose Configure. A GPT of your own needs a paid ChatGPT plan.',
  'apps.chatgpt.step2': 'Give your GPT a name, for example Brindlemark.',
  'apps.chatgpt.step3':
    'At the bottom, press Create new action, then Import from URL, and paste this address:',
  'apps.chatgpt.step4':
    'Under Authentication, choose API Key and then Auth Type Bearer. Paste your key and save.',
  'apps.chatgpt.step5':
    'Press Create and choose Only me. Anyone you share the GPT with would work in Brindlemark with your key.',
  'apps.chatgpt.step6': 'Try it: ask what is in your Brindlemark calendar next week.',
  'apps.codex.name': 'Codex',
  'apps.codex.text': "OpenAI's coding agent. Plan and write drafts from the terminal or your code editor.",
  'apps.codex.keyName': 'Codex on {device}',
  'apps.codex.step1':
    'Open the file config.toml in the folder .codex of your home folder. Create it if it is missing.',
  'apps.codex.step2': 'Paste this at the end of the file and save.',
  'apps.codex.step3':
    'Restart Codex and ask what is in your Brindlemark calendar. Codex in the terminal, in the code editor and in the ChatGPT desktop app all read this file.',
  'apps.cursor.name': 'Cursor',
  'apps.cursor.text': 'The AI code editor. Ask its chat to plan and write drafts in Brindlemark.',
  'apps.cursor.keyName': 'Cursor on {device}',
  'apps.cursor.step1':
    'Open the file mcp.json in the folder .cursor of your home folder. Create it if it is missing.',
  'apps.cursor.step2':
    'Paste this into the file and save. If it already lists other servers, put the Brindlemark part beside them.',
  'apps.cursor.step3': 'Restart Cursor and ask its chat what is in your Brindlemark calendar.',
}
