/**
 * Holds the English texts for drafting and rewriting posts with AI. In `ai.cost` the dollar sign
 * is plain text before the placeholder `{c}`, so 0.02 gives "cost $0.02"; in backticks the same
 * characters would be read as a variable named `c`.
 */
export const ai = {
  'ai.brief': 'What is the post about?',
  'ai.briefPlaceholder':
    'For example: two free times for highlights on Thursday. Cmd+Enter writes the draft.',
  'ai.cost': 'cost ${c}',
  'ai.generate': 'Write a draft',
  'ai.generateHint': "Writes the text and a version for each picked channel, in your brand's voice.",
  'ai.hashtags': 'hashtags',
  'ai.needBrief': 'Write a few words about the post first.',
  'ai.needChannelHint': 'Pick your channels first, then say what the post is about.',
  'ai.rewrite': 'Rewrite',
  'ai.rewriteHint': "Rewrites the text for this channel, in your brand's voice",
  'ai.shorter': 'Shorter',
}
