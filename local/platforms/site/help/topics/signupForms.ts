/*
 * Offers the help texts on signup forms for a newsletter, from making a form to rewarding those
 * who join. The answers follow one path: a sender has to be saved before a form opens, a visitor
 * fills it in, confirms through an email, and only then gets the gift and further emails. Most
 * questions come from somebody stuck at one of these steps, so a change to the order affects
 * several answers. It is constant data in both languages.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The topic belongs to the 'email' screen, while its sections lead to 'email/settings';
 * 'confirm-signup' names 'contacts' first, because the waiting person is found there. Limits are
 * part of the sentences: a form is switched off at more than 800 signups within an hour, so by the
 * text 800 is still allowed and 801 is not, and an address gets at most three confirmation emails
 * a day. The gift should be saved before the welcome email is written, as only an email written
 * afterwards picks up the code. The curved apostrophe in the English embed answer matters, since a
 * straight one would end the string.
 */
export const signupForms: HelpTopic = {
  title: { en: 'Signup forms', sv: 'Anmälningsformulär' },
  screens: ['email'],
  sections: [
    {
      id: 'new-signup-form',
      leadsTo: ['email/settings'],
      role: 'editor',
      en: {
        question: 'How do people sign up for my newsletter?',
        answer:
          'Open *Email settings* and press *New form* under *Signup forms*. The form has a page of its own: share its link in your bio or on a sign by the till. You need a sender first, since a form is closed until then.',
        keywords:
          'signup sign up subscribe form newsletter list collect addresses subscribers link page create new',
      },
      sv: {
        question: 'Hur kan folk anmäla sig till mitt nyhetsbrev?',
        answer:
          'Öppna *E-postinställningar* och tryck på *Nytt formulär* under *Anmälningsformulär*. Formuläret har en egen sida: dela länken i din profil eller på en skylt vid kassan. Spara en avsändare först, för tills dess är formuläret stängt.',
        keywords:
          'anmäla prenumerera formulär anmälningsformulär nyhetsbrev lista samla adresser prenumeranter länk sida skapa nytt',
      },
    },
    {
      id: 'form-on-web-site',
      leadsTo: ['email/settings'],
      en: {
        question: 'How do I put a signup form on my own web site?',
        answer:
          'Press *Copy* at *Code for your web site*, and paste the code where the form is to stand, for example in an HTML block. Whoever fills it in comes to the form’s own page and presses the button there once more.',
        keywords: 'embed code html block website web site signup form paste copy wordpress squarespace wix',
      },
      sv: {
        question: 'Hur lägger jag in ett anmälningsformulär på min egen webbplats?',
        answer:
          'Tryck på *Kopiera* vid *Kod för din webbplats* och klistra in koden där formuläret ska vara, till exempel i ett HTML-block. Den som fyller i det kommer till formulärets egen sida och trycker på knappen där en gång till.',
        keywords:
          'bädda in kod html block hemsida webbplats anmälningsformulär klistra kopiera wordpress wix',
      },
    },
    {
      id: 'confirm-signup',
      leadsTo: ['contacts', 'email/settings'],
      en: {
        question: 'Why does somebody who signed up get no emails?',
        answer:
          'They have to say yes in the email that they get first. Until then they are *Waiting for their answer* among your contacts. Ask them to look among the spam, or to sign up again. An address gets three such emails a day at most.',
        keywords: 'confirm confirmation double opt-in pending waiting signed up no emails missing signup',
      },
      sv: {
        question: 'Varför får den som har anmält sig inga mejl?',
        answer:
          'Personen måste svara ja i mejlet som kommer först. Tills dess står det *Väntar på svar* hos kontakten. Be personen titta i skräpposten eller anmäla sig igen. En adress får högst tre sådana mejl om dagen.',
        keywords: 'bekräfta bekräftelse bekräftelsemejl väntar anmält sig inga mejl kommer inte anmälan',
      },
    },
    {
      id: 'form-switched-off',
      leadsTo: ['email/settings'],
      role: 'editor',
      en: {
        question: 'Why has my signup form been switched off?',
        answer:
          'More than 800 people signed up within an hour, which is mostly a program. Look at your new contacts, and delete those who are nobody. Then open *Edit the form* and press *Switch on*.',
        keywords: 'signup form off closed switched flood spam bots too many signups',
      },
      sv: {
        question: 'Varför har mitt anmälningsformulär stängts av?',
        answer:
          'Fler än 800 anmälde sig inom en timme, och det är oftast ett program. Titta på dina nya kontakter och ta bort dem som inte är riktiga. Öppna sedan *Ändra formuläret* och tryck på *Slå på*.',
        keywords: 'anmälningsformulär av stängt avstängt skräp robotar för många anmälningar',
      },
    },
    {
      id: 'thank-you-gift',
      leadsTo: ['email/settings'],
      role: 'editor',
      en: {
        question: 'Can I give a discount to those who sign up?',
        answer:
          'Write the code as *Thank-you gift* under *Edit the form*. People see it once they have confirmed. It also gets into the welcome email, if you write that afterwards.',
        keywords: 'discount code gift reward thank you coupon signup form welcome',
      },
      sv: {
        question: 'Kan jag ge rabatt till dem som anmäler sig?',
        answer:
          'Skriv koden som *Tackgåva* under *Ändra formuläret*. Den syns när personen har bekräftat. Den kommer också med i välkomstmejlet, om du skriver det efteråt.',
        keywords: 'rabatt rabattkod gåva tack kupong anmälningsformulär välkomst',
      },
    },
  ],
}
