/*
 * Holds the English texts for the list of landing pages, their public address and their status.
 * The pages domain comes from `config` and is put into the text once, when the module loads,
 * whereas `{name}` and `{email}` stay in the strings as placeholders to be filled in for display.
 */
import { config } from '../../../config.ts'

/**
 * Texts that name the domain need backticks, because `${config.pagesDomain}` would stay as literal
 * characters in ordinary quotes. The address texts spell out their limits in words: the suggested
 * `sunrise-yoga` has 12 characters, within 3 to 30, uses one single hyphen, and starts and ends
 * with a letter. The five kept addresses and five changes a day are also written out, so they have
 * to be edited here if those limits change.
 */
export const pages = {
  'pages.title': 'Landing pages',
  'pages.subtitle': `Your link in bio page and pages for one offer, class or signup, on ${config.pagesDomain}.`,
  'pages.suspended':
    'This workspace is suspended. Until it opens again, visitors see that your pages are no longer available.',
  'pages.off.title': 'Landing pages are in testing',
  'pages.off.text': 'They open for your workspace soon. Nothing to do until then.',
  'pages.closed.title': 'Your landing pages are switched off',
  'pages.closed.text':
    'Visitors see that they are no longer available. Nothing is lost. Write to {email} if you want to know more.',

  'pages.handle.title': 'Your address',
  'pages.handle.pickHint': `Pick the name after ${config.pagesDomain}/. Use your business name, like sunrise-yoga.`,
  'pages.handle.changeHint':
    'Your old address keeps working and sends visitors to the new one, so printed QR codes still work. Your five newest old addresses stay yours. You can change the address five times a day.',
  'pages.handle.placeholder': 'your-name',
  'pages.handle.save': 'Save address',
  'pages.handle.change': 'Change',
  'pages.handle.problem.length': 'Use 3 to 30 characters.',
  'pages.handle.problem.chars':
    'Use small letters, numbers and single hyphens. Start and end with a letter or number.',
  'pages.handle.problem.reserved': 'That address is not available. Try another one.',

  'pages.list.bio': 'Link in bio',
  'pages.list.bioEmpty': 'One page with all your links, for the link in your Instagram or TikTok profile.',
  'pages.list.bioNew': 'Make your link in bio page',
  'pages.list.landing': 'Landing pages',
  'pages.list.new': 'New page',
  'pages.list.edit': 'Edit {name}',
  'pages.list.emptyTitle': 'No landing pages yet',
  'pages.list.emptyText':
    'Make a page for one thing: a free class, a guide, a launch or a waitlist. Start from a template.',

  'pages.status.draft': 'Draft',
  'pages.status.live': 'Live',
  'pages.status.changed': 'Changes not published',
  'pages.status.takenDown': 'Taken down',
} as const
