/*
 * Gives the help texts for connecting outside AI apps over MCP, first what it is and then one set
 * of steps for each app. The steps share a pattern: take the text or key from *Apps* in the
 * settings, put it where the app looks for it, and start the app so that it reads it. They differ
 * in where the text goes, which depends on the file format and habits of the other app, so those
 * parts can go out of date without any change in this program.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The general question has no role, while the sections with connecting steps carry 'owner'. Where
 * to paste matters. In TOML, keys after a table header belong to that table, so a table pasted
 * into the middle of the Codex file could swallow the settings below it; at the end it cannot. The
 * Cursor file is JSON and holds a single object, so new text must go in beside the servers already
 * there, as a second object after the first would make the file unreadable. Settings, Developer
 * and Edit Config stay English in the Swedish answer, being labels of Claude Desktop.
 */
export const mcp: HelpTopic = {
  title: { en: 'Claude, Codex and Cursor', sv: 'Claude, Codex och Cursor' },
  screens: ['settings'],
  sections: [
    {
      id: 'what-is-mcp',
      leadsTo: ['settings/apps'],
      en: {
        question: 'What is MCP?',
        answer:
          'A common way for AI apps to use other programs. With it, Claude, Codex or Cursor reads your calendar and writes drafts in Brindlemark. Each app gets a key of its own under *Apps* in *Settings*, with the text to paste already filled in.',
        keywords: 'mcp server protocol agent endpoint',
      },
      sv: {
        question: 'Vad är MCP?',
        answer:
          'Ett gemensamt sätt för AI-appar att använda andra program. Med det läser Claude, Codex eller Cursor din kalender och skriver utkast i Brindlemark. Varje app får en egen nyckel under *Appar* i *Inställningar*, där texten att klistra in redan är ifylld.',
        keywords: 'mcp server protokoll agent',
      },
    },
    {
      id: 'claude-desktop',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I connect Claude Desktop?',
        answer:
          'Install Node.js from nodejs.org. In Claude Desktop, open Settings, Developer, Edit Config, paste the text from *Apps* into the file, and save it. Quit Claude Desktop, open it again, and ask what is in your Brindlemark calendar.',
        keywords: 'claude desktop anthropic config connect',
      },
      sv: {
        question: 'Hur ansluter jag Claude Desktop?',
        answer:
          'Installera Node.js från nodejs.org. Öppna Settings, Developer, Edit Config i Claude Desktop, klistra in texten från *Appar* i filen och spara den. Avsluta Claude Desktop, öppna det igen och fråga vad som står i din Brindlemark-kalender.',
        keywords: 'claude desktop anthropic konfiguration ansluta',
      },
    },
    {
      id: 'claude-code',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I connect Claude Code?',
        answer:
          'Make a key for it under *Apps*, and paste the line that you get into a terminal. Start Claude Code and ask what is in your Brindlemark calendar.',
        keywords: 'claude code terminal command line',
      },
      sv: {
        question: 'Hur ansluter jag Claude Code?',
        answer:
          'Skapa en nyckel för det under *Appar* och klistra in raden som du får i en terminal. Starta Claude Code och fråga vad som står i din Brindlemark-kalender.',
        keywords: 'claude code terminal kommandorad',
      },
    },
    {
      id: 'codex',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I connect Codex?',
        answer:
          'Open the file `config.toml` in the folder `.codex` of your home folder, or create it. Paste the text from *Apps* at the end, save, and restart Codex.',
        keywords: 'codex openai terminal config toml',
      },
      sv: {
        question: 'Hur ansluter jag Codex?',
        answer:
          'Öppna filen `config.toml` i mappen `.codex` i din hemmapp, eller skapa den. Klistra in texten från *Appar* sist i filen, spara och starta om Codex.',
        keywords: 'codex openai terminal config toml',
      },
    },
    {
      id: 'cursor',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I connect Cursor?',
        answer:
          'Open the file `mcp.json` in the folder `.cursor` of your home folder, or create it. Paste the text from *Apps*, beside any servers that are there already, save, and restart Cursor.',
        keywords: 'cursor editor mcp json',
      },
      sv: {
        question: 'Hur ansluter jag Cursor?',
        answer:
          'Öppna filen `mcp.json` i mappen `.cursor` i din hemmapp, eller skapa den. Klistra in texten från *Appar*, bredvid servrar som redan finns där, spara och starta om Cursor.',
        keywords: 'cursor editor mcp json',
      },
    },
  ],
}
