/**
 * Words for a switch that adds UTM tags to outgoing links so that outside analytics can credit the
 * visits. The example text states two rules users rely on: tags already in a link are kept, and a
 * landing page changes only when it is next published.
 */
export const linkTags = {
  'linkTags.title': 'Link tags',
  'linkTags.text':
    'Brindlemark adds UTM tags to the links in your auto-replies, emails and pages. Your own analytics, like Google Analytics or Shopify, then shows the visits and sales Brindlemark brought in.',
  'linkTags.on': 'On',
  'linkTags.off': 'Off',
  'linkTags.example':
    'A link gets utm_source=brindlemark, where it was sent from (dm, email or page) and which auto-reply, email or page. Tags already in your link stay. A landing page gets a change the next time you publish it.',
  'linkTags.help': 'How it works',
  'linkTags.turnOn': 'Turn on link tags',
  'linkTags.turnOff': 'Turn off link tags',
}
