/*
 * Holds the English wording for sign-up, consent, page reports, dead links and the DNS
 * instructions. Callers read fixed sentences directly and call the arrow functions with a name,
 * address, platform or domain to get a finished string. English has a second role besides serving
 * English readers: when a link can't be traced to a business, sendUnknownLinkPage shows English
 * along with the visitor's own language. A sentence used there has to make sense without any
 * business name, as consent.invalidLink and gone.link do.
 */
import type { CustomerTexts } from './customerTexts.ts'

/**
 * Several plain strings describe how the program behaves, such as the daily limit in
 * form.fullMailbox and the promise in report.intro that the business doesn't learn who reported
 * it. When that behaviour changes, these sentences have to change in each language table.
 */
export const en: CustomerTexts = {
  form: {
    closed: 'This form is closed right now, so nobody can sign up here. Try again another day.',
    noAddress: 'That is not a complete email address. Check the spelling and try again.',
    fullMailbox:
      'This address has got so many emails about sign-ups today that we cannot send another. Look for ours there, also among the spam, or sign up again tomorrow.',
    confirmationHint: 'First you get an email, where you say yes. You can unsubscribe at any time.',
    sent: 'Thank you!',
    noMailHint: 'No email? Look among the spam, or sign up again.',
    back: 'Back to the page',
    mail: {
      subject: (name) => `Do you want emails from ${name}?`,
      // The yes is asked for twice in effect: the button claims the sign-up, and the text tells
      // the reader to say yes after pressing it. The wording therefore fits a button that opens a
      // question, not one that subscribes at once.
      text: (name) =>
        `Somebody has signed up this address for news and offers from ${name}.\n\nWas it you? Press the button and say yes. If it was not, you can forget this email: nothing changes.`,
      button: 'Yes, it was me',
    },
    reward: (name) => `A thank-you from ${name}`,
  },
  consent: {
    mail: {
      // "Would you like" sets this apart from "Do you want" in the sign-up subject, so a reader
      // who gets both mails can tell them apart.
      subject: (name) => `Would you like emails from ${name}?`,
      // The name opens the sentence and is inserted unchanged, so a business that writes itself in
      // lower case also starts the mail in lower case.
      text: (name) =>
        `${name} would like to send you news and offers by email.\n\nPress the button to answer. If you do nothing, you get no more emails about this.`,
      button: 'Answer yes or no',
    },
    chat: {
      // Tells the reader where the address came from, and asks for an objection before the answer.
      // It therefore belongs ahead of the yes and no buttons, together with the notMe label.
      from: (platform) =>
        `This address was given in a chat on ${platform}. If that was not you, say so before you answer.`,
      notMe: 'That was not me',
      thanks: 'Thank you for telling us. Your address no longer belongs to that chat.',
    },
    // Needs a name, so it can't serve as the title when the link is invalid. The two strings after
    // it take no values for that reason: they also read correctly where the business or the
    // address isn't known.
    title: (name) => `Emails from ${name}`,
    invalidLink: 'This link no longer works. Ask the business if you have questions about its emails.',
    yourAddress: 'your address',
    answers: {
      pending: {
        // The lower-case yourAddress fits the email slot as well: "May Café Luna send news and
        // offers to your address?". Keep the slot inside the sentence, since at the start it would
        // need a capital.
        sentence: (name, email) => `May ${name} send news and offers to ${email}?`,
        yes: 'Yes, please',
        no: 'No, thank you',
      },
      confirmed: {
        sentence: (name, email) =>
          `Thank you, all done! ${name} may send emails to ${email}, and there is nothing more for you to do.`,
        no: 'Unsubscribe',
      },
      unsubscribed: {
        // Has only a yes label, as the reader is already out and can only come back. "reported"
        // below ends in the same position and uses the same label.
        sentence: (name, email) => `${name} sends no emails to ${email}.`,
        yes: 'I would like emails after all',
      },
      reading: {
        sentence: (name, email) => `${name} sends news and offers to ${email}.`,
        no: 'Unsubscribe',
      },
      reporting: {
        sentence: (name, email) =>
          `Did you never ask for emails from ${name}, or is something wrong with this one? Report it, and nothing more comes to ${email}.`,
        no: 'Report abuse',
      },
      reported: {
        sentence: (name, email) => `Thank you for telling us. ${name} sends no more emails to ${email}.`,
        yes: 'I would like emails after all',
      },
    },
  },
  report: {
    title: 'Report this page',
    intro:
      'Tell us what is wrong with this page. We look at every report, and the business does not learn who sent it.',
    reasonLabel: 'What is wrong?',
    reasons: {
      phishing: 'Asks for passwords, codes or card details',
      scam: 'A scam or something fake',
      impersonation: 'Pretends to be someone else',
      spam: 'Spam',
      hate: 'Hate, violence or harassment',
      other: 'Something else',
    },
    details: 'What did you see? (optional)',
    email: 'Your email address, if we may write to you (optional)',
    send: 'Send report',
    noReason: 'Choose what is wrong.',
    noAddress: 'That is not a complete email address. Check the spelling, or leave it empty.',
    thanks: 'Thank you!',
    received: 'We have got your report and will look at the page.',
    back: 'Back to the page',
  },
  gone: {
    missing: { title: 'There is no page here', text: 'Check the address, or ask whoever gave it to you.' },
    closed: {
      title: 'This page is no longer available',
      text: 'Are you looking for the business? Get in touch with them another way.',
    },
    link: 'This link no longer works. Ask whoever sent it to you for a new one.',
  },
  domainSteps: {
    // Café Luna would be no use here: the recipient looks after a domain and may not know the
    // business, so the subject names the domain alone.
    subject: (domain) => `DNS records for ${domain}`,
    intro: (domain) =>
      `Hello! A business uses Brindlemark to send its emails, and wants them to come from ${domain}. For that, its DNS needs the records below. They change nothing about its website or its inbox.`,
    open: 'Open the DNS settings of the domain.',
    add: 'Add each record exactly as it stands here. Where the name is completed by itself, enter the short one.',
    noProxy: 'At Cloudflare, set each record to "DNS only".',
    done: 'That is all. Brindlemark finds the records by itself, often within an hour.',
    needed: 'Needed:',
    optional: 'Extra, for a bounce address on the domain:',
    dmarc: 'Also good to have, since the domain has no DMARC record yet:',
    type: 'Type',
    name: 'Name',
    short: 'Short name',
    value: 'Value',
    priority: 'Priority',
    end: 'If you do not look after this domain, you can ignore this email.',
  },
}
