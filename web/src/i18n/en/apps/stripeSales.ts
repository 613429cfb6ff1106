/**
 * Words for connecting Stripe with a restricted key and showing the sales it reports. The steps
 * quote labels from Stripe's own dashboard and the live key prefix, so they must follow Stripe's
 * wording. Test purchases have their own count and stay out of the monthly figures. The monthly
 * line has a singular twin with ".one" added to its key: 3 gives "from 3 purchases", 1 gives "from
 * 1 purchase", and a month without sales has its own sentence. The test count stands after a colon
 * and needs no twin.
 */
export const stripeSales = {
  'stripeSales.title': 'Sales from Stripe',
  'stripeSales.text':
    'See what your auto-replies, emails and pages sell. Brindlemark counts the purchases that come through your Stripe payment links.',
  'stripeSales.step1': 'In Stripe, open Developers, then API keys, and press Create restricted key.',
  'stripeSales.step2':
    'Name it Brindlemark. Set Webhook Endpoints to Write, leave everything else on None, and press Create key.',
  'stripeSales.step3': 'Copy the key, which begins with rk_live_. Paste it here and press Connect.',
  'stripeSales.key': 'Restricted key from Stripe',
  'stripeSales.safe':
    'The key can only manage webhooks, so it can neither move money nor make refunds. Brindlemark uses it to add and remove its own webhook, and stores it encrypted.',
  'stripeSales.help': 'How it works',
  'stripeSales.connected': 'Stripe is connected. Purchases through your payment links show here from now on.',
  'stripeSales.connectedTest':
    'Stripe is connected in test mode. Test purchases count only on this card. Connect a restricted live key to see real ones.',
  'stripeSales.testMode': 'Test mode',
  'stripeSales.testCount': 'Test purchases received: {n}. They never count in your numbers.',
  'stripeSales.thisMonth': 'This month: {money} from {n} purchases',
  'stripeSales.thisMonth.one': 'This month: {money} from {n} purchase',
  'stripeSales.noneYet': 'No purchases yet this month.',
  'stripeSales.how':
    'Put a Stripe payment link in an auto-reply, an email or a page. Brindlemark adds a code to the link, and Stripe tells which one sold.',
  'stripeSales.disconnect': 'Disconnect Stripe',
  'stripeSales.disconnectConfirm':
    'Disconnect Stripe? New purchases stop showing here. The ones you already have stay.',
}
