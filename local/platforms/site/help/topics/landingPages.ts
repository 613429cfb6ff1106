import type { HelpTopic } from '../helpTopic.ts'

export const landingPages: HelpTopic = {
  title: { en: 'Landing pages', sv: 'Landningssidor' },
  screens: ['pages'],
  sections: [
    {
      id: 'page-address',
      leadsTo: ['pages'],
      role: 'editor',
      en: {
        question: 'How do I get an address for my pages?',
        answer:
          'Open *Landing pages*, type the name that you want under *Your address* and press *Save address*. Take the name of your business. It is yours alone, and every page of yours begins with it.',
        words: 'address name url link handle web page pick choose landing',
      },
      sv: {
        question: 'Hur får jag en adress till mina sidor?',
        answer:
          'Öppna *Landningssidor*, skriv namnet du vill ha under *Din adress* och tryck på *Spara adressen*. Ta gärna namnet på ditt företag. Adressen är bara din, och alla dina sidor börjar med den.',
        words: 'adress namn url länk webbsida välja landningssida',
      },
    },
    {
      id: 'change-page-address',
      leadsTo: ['pages'],
      role: 'editor',
      en: {
        question: 'Does my QR code still work when I change the address?',
        answer:
          'Yes. Press *Change* under *Your address* and type the new name. Old links and printed codes lead on to the new address, for your five newest old ones. You can change it five times a day.',
        words: 'change rename move address printed qr code old link redirect page',
      },
      sv: {
        question: 'Fungerar min QR-kod om jag byter adress?',
        answer:
          'Ja. Tryck på *Byt* under *Din adress* och skriv det nya namnet. Gamla länkar och tryckta koder leder vidare till den nya adressen. Det gäller dina fem senaste gamla adresser, och du kan byta fem gånger om dagen.',
        words: 'byta ändra flytta adress tryckt qr-kod gammal länk sida',
      },
    },
    {
      id: 'new-landing-page',
      leadsTo: ['pages'],
      role: 'editor',
      en: {
        question: 'How do I make a landing page?',
        answer:
          'Open *Landing pages*, press *New page*, choose a template and press *Use this template*. With *Use my brand colours* it comes in the colours of your *Brand kit*. What stands in [brackets] is for you to write.',
        words:
          'new create make landing page template web page offer class guide waitlist menu colours brackets',
      },
      sv: {
        question: 'Hur gör jag en landningssida?',
        answer:
          'Öppna *Landningssidor*, tryck på *Ny sida*, välj en mall och tryck på *Använd mallen*. Med *Använd mina egna färger* får den färgerna som står under *Grafisk profil*. Det som står inom [hakparentes] skriver du själv.',
        words:
          'ny skapa göra landningssida mall webbsida hemsida erbjudande pass guide väntelista meny färger hakparentes',
      },
    },
    {
      id: 'page-taken-down',
      leadsTo: ['pages'],
      en: {
        question: 'Why was my page taken down?',
        answer:
          'We take a page down when it breaks our rules or leads to a site that is listed as unsafe. The owners get an email that says why. Mend what it names and answer us, and we look again. Until then visitors see that the page is no longer available.',
        words: 'taken down removed closed unavailable gone unsafe link blocked landing page why',
      },
      sv: {
        question: 'Varför har min sida tagits ner?',
        answer:
          'Vi tar ner en sida när den bryter mot våra regler eller leder till en webbplats som är listad som osäker. Ägarna får ett mejl som säger varför. Rätta till det som står där och svara oss, så tittar vi igen. Tills dess ser besökare att sidan inte är tillgänglig.',
        words: 'tagits ner nedtagen borttagen stängd otillgänglig osäker länk spärrad landningssida varför',
      },
    },
    {
      id: 'link-in-bio',
      leadsTo: ['pages'],
      role: 'editor',
      en: {
        question: 'How do I get one page with all my links for Instagram?',
        answer:
          'Open *Landing pages* and press *Make your link in bio page*. It has your address without anything after it, so it fits into your profile on Instagram or TikTok. There is one for each workspace.',
        words: 'link in bio links instagram tiktok profile one page all links',
      },
      sv: {
        question: 'Hur får jag en sida med alla mina länkar till Instagram?',
        answer:
          'Öppna *Landningssidor* och tryck på *Gör din sida för länken i bion*. Den har din adress utan något efter, så den får plats i din profil på Instagram eller TikTok. Varje arbetsyta har en.',
        words: 'länk i bion länkar instagram tiktok profil en sida alla länkar',
      },
    },
  ],
}
