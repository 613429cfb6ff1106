/*
 * Holds the Portuguese wording, in Brazilian usage with "você", for sign-up, consent, page
 * reports, dead links and the DNS instructions. A caller reads a string as it is or calls a
 * function with the values the sentence needs, and gets back plain text. Two separate mails ask
 * for a yes: one follows a sign-up at the form, the other asks somebody who hasn't signed up
 * there. Their texts make different statements about what happened before, so they can't stand in
 * for each other.
 */
import type { CustomerTexts } from './customerTexts.ts'

/**
 * Typed as CustomerTexts like the other languages, so a key added to that type has to be
 * translated here before the code compiles, unless it is optional.
 */
export const pt: CustomerTexts = {
  form: {
    closed:
      'Este formulário está fechado no momento, então não dá para se inscrever aqui. Tente de novo outro dia.',
    noAddress: 'Este endereço de e-mail está incompleto. Confira como está escrito e tente de novo.',
    fullMailbox:
      'Este endereço já recebeu hoje tantos e-mails de inscrição que não podemos enviar mais. Procure o nosso, também no spam, ou se inscreva de novo amanhã.',
    confirmationHint:
      'Primeiro você recebe um e-mail para dizer sim. Pode cancelar a inscrição quando quiser.',
    sent: 'Obrigado!',
    noMailHint: 'Nenhum e-mail? Procure no spam ou se inscreva de novo.',
    back: 'Voltar para a página',
    mail: {
      subject: (name) => `Você quer receber e-mails de ${name}?`,
      // Ends with the case where the reader didn't sign up, and tells them that nothing changes.
      // The text stays true only if the address isn't subscribed until its owner confirms.
      text: (name) =>
        `Alguém inscreveu este endereço para receber novidades e ofertas de ${name}.\n\nFoi você? Toque no botão e diga sim. Se não foi, pode esquecer este e-mail: nada muda.`,
      button: 'Sim, fui eu',
    },
    reward: (name) => `Um agradecimento de ${name}`,
  },
  consent: {
    mail: {
      // The polite "Gostaria" marks a request from the business, while "Você quer" in the sign-up
      // subject follows up on something done at the form.
      subject: (name) => `Gostaria de receber e-mails de ${name}?`,
      // Starts from the reader's wish and not from a sign-up. "Não recebe mais e-mails sobre isso"
      // limits this request to one mail, and \n\n separates the offer from the instructions.
      text: (name) =>
        `Se você quiser, pode receber novidades e ofertas de ${name} por e-mail.\n\nToque no botão para responder. Se não fizer nada, você não recebe mais e-mails sobre isso.`,
      button: 'Responder sim ou não',
    },
    chat: {
      // "No" contains the masculine article, so the sentence expects a platform name that takes
      // it. One that takes the feminine article would need "na" instead.
      from: (platform) =>
        `Este endereço foi passado em um chat no ${platform}. Se não foi você, diga isso antes de responder.`,
      notMe: 'Não fui eu',
      thanks: 'Obrigado por avisar. Seu endereço não faz mais parte desse chat.',
    },
    title: (name) => `E-mails de ${name}`,
    invalidLink: 'Este link não funciona mais. Fale com a empresa se tiver dúvidas sobre os e-mails dela.',
    yourAddress: 'seu e-mail',
    answers: {
      pending: {
        // yourAddress is "seu e-mail" here and not a word for address, so it reads naturally after
        // "em": "em seu e-mail". Both labels repeat the verb "quero", matching the question "Você
        // quer".
        sentence: (name, email) => `Você quer receber novidades e ofertas de ${name} em ${email}?`,
        yes: 'Sim, quero',
        no: 'Não quero',
      },
      confirmed: {
        // "Agora pode" reports permission just given, so this sentence belongs directly after the
        // yes. On a later visit, "reading" describes the state without thanks.
        sentence: (name, email) =>
          `Obrigado, está tudo pronto! ${name} agora pode enviar e-mails para ${email}, e você não precisa fazer mais nada.`,
        no: 'Cancelar inscrição',
      },
      unsubscribed: {
        // Has no label for refusing, since no mails are being sent. The yes label is worded as a
        // change of mind, which also suits "reported" below, where it is used again.
        sentence: (name, email) => `Você não recebe e-mails de ${name} em ${email}.`,
        yes: 'Pensando bem, quero receber',
      },
      reading: {
        sentence: (name, email) => `Você recebe novidades e ofertas de ${name} em ${email}.`,
        no: 'Cancelar inscrição',
      },
      reporting: {
        // "Este" points at one particular mail. The question therefore covers a reader who did
        // subscribe but finds that mail wrong, as well as one who never did.
        sentence: (name, email) =>
          `Você nunca pediu e-mails de ${name}, ou há algo errado com este? Denuncie, e nada mais chega a ${email}.`,
        no: 'Denunciar abuso',
      },
      reported: {
        sentence: (name, email) =>
          `Obrigado por avisar. Você não recebe mais e-mails de ${name} em ${email}.`,
        yes: 'Pensando bem, quero receber',
      },
    },
  },
  report: {
    title: 'Denunciar esta página',
    intro:
      'Conte o que há de errado com esta página. Analisamos todas as denúncias, e a empresa não fica sabendo quem enviou.',
    reasonLabel: 'O que há de errado?',
    reasons: {
      phishing: 'Pede senhas, códigos ou dados de cartão',
      scam: 'Um golpe ou algo falso',
      impersonation: 'Finge ser outra pessoa ou empresa',
      spam: 'Spam',
      hate: 'Ódio, violência ou assédio',
      other: 'Outra coisa',
    },
    details: 'O que você viu? (opcional)',
    email: 'Seu e-mail, se pudermos escrever para você (opcional)',
    send: 'Enviar denúncia',
    noReason: 'Escolha o que há de errado.',
    noAddress: 'Este endereço de e-mail está incompleto. Confira como está escrito ou deixe em branco.',
    thanks: 'Obrigado!',
    received: 'Recebemos sua denúncia e vamos analisar a página.',
    back: 'Voltar para a página',
  },
  gone: {
    missing: {
      title: 'Não há nenhuma página aqui',
      text: 'Confira o endereço ou pergunte a quem o passou para você.',
    },
    closed: {
      title: 'Esta página não está mais disponível',
      text: 'Está procurando a empresa? Fale com ela de outro jeito.',
    },
    link: 'Este link não funciona mais. Peça um novo a quem enviou para você.',
  },
  domainSteps: {
    // Built from the domain only, so whoever manages the DNS can see at once which domain is
    // meant.
    subject: (domain) => `Registros DNS para ${domain}`,
    // "Abaixo" needs the records to follow this paragraph. Saying that the site and inbox stay
    // unchanged is true of records that only add to the DNS, so a record that replaced existing
    // web or mail entries would not fit this text.
    intro: (domain) =>
      `Olá! Uma empresa envia seus e-mails com o Brindlemark e quer que eles saiam de ${domain}. Para isso, o DNS do domínio precisa dos registros abaixo. Eles não mudam nada no site nem na caixa de entrada.`,
    open: 'Abra as configurações de DNS do domínio.',
    add: 'Adicione cada registro exatamente como está aqui. Se o nome for completado sozinho, digite o nome curto.',
    noProxy: 'Na Cloudflare, deixe cada registro em "DNS only".',
    done: 'É só isso. O Brindlemark encontra os registros sozinho, muitas vezes em menos de uma hora.',
    needed: 'Necessários:',
    optional: 'Extra, para um endereço de devolução no domínio:',
    dmarc: 'Também é bom ter, porque o domínio ainda não tem um registro DMARC:',
    type: 'Tipo',
    name: 'Nome',
    short: 'Nome curto',
    value: 'Valor',
    priority: 'Prioridade',
    end: 'Se você não cuida deste domínio, pode ignorar este e-mail.',
  },
}
