/*
 * Gives restaurants and cafés a voice to begin with, in English and Swedish. The lists are written
 * as arrays to keep them readable here, and `buildTemplateVoice` joins them into the strings that
 * a profile consists of. After that step the single entries can no longer be told apart except by
 * their line breaks. The kind of place, the town and the food are prompts in square brackets,
 * which stay in the text until somebody replaces them.
 */
import { type BrandTemplate, buildTemplateVoice } from './template.ts'

/**
 * The prompts are fitted to the grammar of each language. In English the article stands outside,
 * "a [restaurant, café or bar]", as it suits all three words. In Swedish it has to be inside, "[en
 * restaurang, ett kafé eller en bar]", since "kafé" takes "ett" and the other two take "en". The
 * example post becomes four paragraphs, the last being the invitation to book a table, so the
 * paragraphs themselves needn't ask for a booking. The soup's hours, from eleven until one, are
 * the same in both languages.
 */
export const restaurant: BrandTemplate = {
  key: 'restaurant',
  label: { en: 'Restaurant or café', sv: 'Restaurang eller kafé' },
  profiles: {
    en: buildTemplateVoice({
      description:
        '{brand} is a [restaurant, café or bar] in [town] where we make [your kind of food] from scratch. Come for lunch and stay for the cake.',
      audience:
        'Neighbours, colleagues on their lunch break, and visitors who ask where the locals eat. They are hungry now and decide within a minute.',
      voice:
        'Generous and unfussy, with a twinkle in the eye. We write so that the food can be smelled: what is on the plate, where it comes from and what it does for a rainy Tuesday.',
      doList: [
        'Name the dish, its price and how long it is served',
        'Say where the ingredients come from when we know',
        'Mention what is vegetarian or can be made without gluten',
      ],
      dontList: [
        'Never call food a sin or a reward',
        'No pictures of anything that did not leave our own kitchen',
        'No fancy words that a guest would have to look up',
      ],
      pillars: [
        "Monday: this week's lunches",
        'Wednesday: one ingredient, and who grew it',
        'Friday: what we would order tonight',
        'Now and then: the kitchen before the doors open',
      ],
      hashtagSets: '#{brandtag} #lunch #eatlocal #madefromscratch #localfood #foodlovers',
      cta: 'Book your table through the link in our bio.',
      examplePosts: [
        'The soup has been on the stove since seven this morning.',
        'Roasted carrots, ginger and a spoonful of browned butter on top. With bread that is still too warm to slice neatly.',
        'We serve it from eleven until the pot is empty. It has never lasted past one.',
      ],
    }),
    sv: buildTemplateVoice({
      description:
        '{brand} är [en restaurang, ett kafé eller en bar] i [ort] där vi lagar [er sorts mat] från grunden. Kom för lunchen och stanna för kakan.',
      audience:
        'Grannar, kollegor på lunch och besökare som frågar var ortsborna äter. De är hungriga nu och bestämmer sig på en minut.',
      voice:
        'Generöst och okonstlat, med glimten i ögat. Vi skriver så att maten doftar: vad som ligger på tallriken, var det kommer ifrån och vad det gör med en regnig tisdag.',
      doList: [
        'Skriv vad rätten heter, vad den kostar och hur länge den serveras',
        'Berätta var råvarorna kommer ifrån när vi vet det',
        'Nämn vad som är vegetariskt eller går att få utan gluten',
      ],
      dontList: [
        'Kalla aldrig mat för synd eller belöning',
        'Inga bilder på annat än det som lämnar vårt eget kök',
        'Inga fina ord som gästen måste slå upp',
      ],
      pillars: [
        'Måndag: veckans luncher',
        'Onsdag: en råvara och den som har odlat den',
        'Fredag: det vi själva skulle beställa i kväll',
        'Då och då: köket innan dörrarna öppnar',
      ],
      hashtagSets: '#{brandtag} #lunch #ätlokalt #lagatfrångrunden #närproducerat #matglädje',
      cta: 'Boka bord via länken i vår bio.',
      examplePosts: [
        'Soppan har stått på spisen sedan sju i morse.',
        'Rostade morötter, ingefära och en klick brynt smör på toppen. Till det ett bröd som ännu är för varmt för att skivas snyggt.',
        'Vi serverar från elva tills grytan är tom. Längre än till ett har den aldrig räckt.',
      ],
    }),
  },
}
