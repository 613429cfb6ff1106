/**
 * Holds the English texts for a list of post ideas that can be saved, marked as used, reopened or
 * turned into a draft. The show and hide labels take the number of used ideas: `{n}` as 3 gives
 * "Show 3 used".
 */
export const ideas = {
  'ideas.add': 'Save idea',
  'ideas.deleteConfirm': 'Delete this idea?',
  'ideas.empty': 'No ideas yet',
  'ideas.emptyText': 'Write down anything worth posting later. Each idea can become a draft with one click.',
  'ideas.hideUsed': 'Hide {n} used',
  'ideas.makePost': 'Make a post',
  'ideas.markUsed': 'Mark as used',
  'ideas.placeholder': 'An idea, a hook, a question a customer asked, a photo you want to post…',
  'ideas.reopen': 'Reopen',
  'ideas.shortcut': 'Cmd+Enter to save',
  'ideas.showUsed': 'Show {n} used',
  'ideas.used': 'Used',
}
