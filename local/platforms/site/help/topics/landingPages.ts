/*
 * Holds the help texts on landing pages as one constant object of plain data, in English and
 * Swedish. The sections follow the life of a page: an address first, then making, editing and
 * publishing it, then what can be done with it once it is out. Later answers build on earlier
 * ones, so a renamed button or a changed step usually touches several sections and both languages.
 * Nothing is computed here, and the import is for types alone, so it is erased when the code is
 * built and loads nothing at run time.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The sections lead to the same screen and differ in role: those about changing something carry
 * 'editor', while the QR code, the numbers and a page taken down carry none. Limits are written
 * into the sentences in both languages, so a new limit means editing both by hand. By the text,
 * five old addresses lead on: after a sixth change there are six old names, and the first no
 * longer does. Keywords add words that the prose lacks, such as 'unpublish' beside *Take offline*.
 * Asterisks enclose labels as they stand on the screen, so each language needs its own wording
 * there.
 */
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
        keywords: 'address name url link handle web page pick choose landing',
      },
      sv: {
        question: 'Hur får jag en adress till mina sidor?',
        answer:
          'Öppna *Landningssidor*, skriv namnet du vill ha under *Din adress* och tryck på *Spara adressen*. Ta gärna namnet på ditt företag. Adressen är bara din, och alla dina sidor börjar med den.',
        keywords: 'adress namn url länk webbsida välja landningssida',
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
        keywords: 'change rename move address printed qr code old link redirect page',
      },
      sv: {
        question: 'Fungerar min QR-kod om jag byter adress?',
        answer:
          'Ja. Tryck på *Byt* under *Din adress* och skriv det nya namnet. Gamla länkar och tryckta koder leder vidare till den nya adressen. Det gäller dina fem senaste gamla adresser, och du kan byta fem gånger om dagen.',
        keywords: 'byta ändra flytta adress tryckt qr-kod gammal länk sida',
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
        keywords:
          'new create make landing page template web page offer class guide waitlist menu colours brackets',
      },
      sv: {
        question: 'Hur gör jag en landningssida?',
        answer:
          'Öppna *Landningssidor*, tryck på *Ny sida*, välj en mall och tryck på *Använd mallen*. Med *Använd mina egna färger* får den färgerna som står under *Grafisk profil*. Det som står inom [hakparentes] skriver du själv.',
        keywords:
          'ny skapa göra landningssida mall webbsida hemsida erbjudande pass guide väntelista meny färger hakparentes',
      },
    },
    {
      id: 'edit-page',
      leadsTo: ['pages'],
      role: 'editor',
      en: {
        question: 'How do I change the words and photos of a page?',
        answer:
          'Open the page under *Landing pages*. Press a block to write in it, *Pick a photo* to choose one from your library, and *Add a block* for something new. Under *Look* you choose colours and fonts. Everything is saved as you write, and visitors see it when you publish.',
        keywords:
          'edit change write text photo picture block add move remove page editor colours fonts style',
      },
      sv: {
        question: 'Hur ändrar jag innehållet på en landningssida?',
        answer:
          'Öppna sidan under *Landningssidor*. Tryck på ett block för att skriva i det, på *Välj ett foto* för att ta ett ur biblioteket och på *Lägg till ett block* för något nytt. Under *Utseende* väljer du färger och typsnitt. Allt sparas medan du skriver, och besökarna ser det när du publicerar.',
        keywords: 'ändra redigera landningssida sidor block färger typsnitt stil',
      },
    },
    {
      id: 'publish-page',
      leadsTo: ['pages'],
      role: 'editor',
      en: {
        question: 'How do I publish a page?',
        answer:
          'Open the page and press *Publish*. If something is missing, a list above the page says what, and leads you there. After that, press *Publish changes* whenever visitors are to see what is new. *Take offline* hides the page again.',
        keywords:
          'publish live online go out visitors see changes published landing page offline hide unpublish',
      },
      sv: {
        question: 'Hur publicerar jag en sida?',
        answer:
          'Öppna sidan och tryck på *Publicera*. Om något saknas står det i en lista ovanför sidan, som också leder dig dit. Efter det trycker du på *Publicera ändringar* när besökarna ska se det nya. Med *Avpublicera* döljer du sidan igen.',
        keywords: 'publicera live ut besökare ser ändringar landningssida offline dölja avpublicera',
      },
    },
    {
      id: 'page-signup-form',
      leadsTo: ['pages'],
      role: 'editor',
      en: {
        question: 'How do I collect email addresses on a page?',
        answer:
          'Open the page, press *Add a block* and choose *Signup form*. Then pick a form, or press *Make a new form*. People get an email to confirm, and become contacts after that.',
        keywords: 'form signup sign up newsletter collect addresses email subscribers leads page',
      },
      sv: {
        question: 'Hur samlar jag mejladresser på en sida?',
        answer:
          'Öppna sidan, tryck på *Lägg till ett block* och välj *Anmälningsformulär*. Välj sedan ett formulär, eller tryck på *Gör ett nytt formulär*. De som anmäler sig får ett mejl att bekräfta och blir kontakter efter det.',
        keywords: 'formulär anmälan nyhetsbrev samla adresser mejl prenumeranter sida',
      },
    },
    {
      id: 'page-qr-code',
      leadsTo: ['pages'],
      en: {
        question: 'Where is the QR code of my page?',
        answer:
          'Publish the page, open it under *Landing pages* and look under *Page*. There is the link to copy, and the code to save and print on a poster or a table card.',
        keywords: 'qr code print poster flyer scan link copy page download',
      },
      sv: {
        question: 'Var hittar jag QR-koden till min sida?',
        answer:
          'Publicera sidan, öppna den under *Landningssidor* och titta under *Sidan*. Där finns länken att kopiera, och koden att spara och skriva ut på en affisch eller ett bordskort.',
        keywords: 'qr-kod kod skriva ut affisch flygblad skanna länk kopiera sida ladda ner',
      },
    },
    {
      id: 'page-numbers',
      leadsTo: ['pages'],
      en: {
        question: 'How many people visit my page?',
        answer:
          'Open the page under *Landing pages* and press *Numbers*. You see its visits and taps for thirty days, which links people tapped, and what they have bought and booked through them.',
        keywords: 'numbers statistics visits visitors views clicks taps page results how many sales bookings',
      },
      sv: {
        question: 'Hur många besöker min sida?',
        answer:
          'Öppna sidan under *Landningssidor* och tryck på *Siffror*. Där ser du besök och tryck under trettio dagar, vilka länkar man tryckte på och vad man har köpt och bokat genom dem.',
        keywords:
          'siffror statistik besök besökare visningar klick tryck sida resultat hur många köp bokningar',
      },
    },
    {
      id: 'page-taken-down',
      leadsTo: ['pages'],
      en: {
        question: 'Why was my page taken down?',
        answer:
          'We take a page down when it breaks our rules or leads to a site that is listed as unsafe. The owners get an email that says why. Mend what it names and answer us, and we look again. Until then visitors see that the page is no longer available.',
        keywords: 'taken down removed closed unavailable gone unsafe link blocked landing page why',
      },
      sv: {
        question: 'Varför har min sida tagits ner?',
        answer:
          'Vi tar ner en sida när den bryter mot våra regler eller leder till en webbplats som är listad som osäker. Ägarna får ett mejl som säger varför. Rätta till det som står där och svara oss, så tittar vi igen. Tills dess ser besökare att sidan inte är tillgänglig.',
        keywords:
          'tagits ner nedtagen borttagen stängd otillgänglig osäker länk spärrad landningssida varför',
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
        keywords: 'link in bio links instagram tiktok profile one page all links',
      },
      sv: {
        question: 'Hur får jag en sida med alla mina länkar till Instagram?',
        answer:
          'Öppna *Landningssidor* och tryck på *Gör din sida för länken i bio*. Den har din adress utan något efter, så den får plats i din profil på Instagram eller TikTok. Varje arbetsyta har en.',
        keywords: 'länk i bio länkar instagram tiktok profil en sida alla länkar',
      },
    },
  ],
}
