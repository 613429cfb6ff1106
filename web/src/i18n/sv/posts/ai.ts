/*
 * Swedish texts for drafting and rewriting a post with AI. The import is type-only: it gives the
 * compiler the English keys and leaves no import at run time.
 */
import type { ai as aiEn } from '../../en/posts/ai.ts'

/**
 * In `ai.cost` the dollar sign is plain text before the placeholder `{c}`, because the string has
 * single quotes: a value of 2 gives `kostnad $2`.
 */
export const ai: Record<keyof typeof aiEn, string> = {
  'ai.brief': 'Vad handlar inlägget om?',
  'ai.briefPlaceholder': 'Till exempel: två lediga tider för slingor på torsdag.',
  'ai.cost': 'kostnad ${c}',
  'ai.generate': 'Skriv ett utkast',
  'ai.generateHint': 'Skriver texten och en version för varje vald kanal, med er ton.',
  'ai.hashtags': 'hashtaggar',
  'ai.needBrief': 'Skriv först några ord om inlägget.',
  'ai.needChannelHint': 'Välj kanaler först och berätta sedan vad inlägget handlar om.',
  'ai.replaceText': 'Ersätta din text med ett utkast?',
  'ai.rewrite': 'Skriv om',
  'ai.rewriteHint': 'Skriver om texten för den här kanalen, med er ton',
  'ai.shorter': 'Kortare',
  'ai.shortcut': 'Cmd+Enter skriver utkastet.',
  'ai.shortcutCtrl': 'Ctrl+Enter skriver utkastet.',
}
