/*
 * Carries the Portuguese guidance for sending from a customer's own domain, from entering the
 * domain through adding DNS records and checking them to changing or removing it. Most entries are
 * fixed strings whose braces, such as {domain}, are left for the displaying code to fill. Two
 * entries instead build in the support address from config while the module loads, so config must
 * be ready before this map is created. The wording follows one path: save a sender, add a domain,
 * copy the records, then check, with separate texts for each status, blocker and error.
 */
import { config } from '../../../config.ts'
import type { mailDomain as mailDomainEn } from '../../en/mail/mailDomain.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Single braces are literal text here, while the dollar form inside backticks is replaced once at
 * load; swapping the two would show raw braces or fail to compile. Many texts quote the button
 * "Verificar", whose label is mailDomain.check, so renaming it means editing them too. The zone
 * hints cover DNS pages that append the domain themselves: with zone suaempresa.com.br, pasting
 * x.mail.suaempresa.com.br there yields x.mail.suaempresa.com.br.suaempresa.com.br, whereas the
 * short name x.mail gives the right result. Counts written as words, such as three CNAME records
 * or five sends a day, do not follow {n}.
 */
export const mailDomain: LanguagePackTexts<typeof mailDomainEn> = {
  'mailDomain.title': 'Envie do seu próprio domínio',
  'mailDomain.intro':
    'Hoje seus e-mails saem de um endereço do Brindlemark. Com seu próprio domínio, eles saem de um endereço como ola@mail.suaempresa.com.br. As pessoas sabem que é você, e os provedores de e-mail confiam mais.',
  'mailDomain.noSender': 'Salve primeiro o remetente acima. Depois você pode adicionar seu próprio domínio.',
  'mailDomain.ownerOnly': 'Só o dono do espaço de trabalho pode adicionar ou mudar o domínio.',
  'mailDomain.help': 'Como funciona',

  'mailDomain.tipTitle': 'Dica: use um subdomínio, como mail.suaempresa.com.br',
  'mailDomain.tip':
    'Um subdomínio é uma palavra a mais na frente do seu domínio. Assim, suas newsletters criam uma reputação própria nos provedores de e-mail. Se algumas pessoas marcarem uma newsletter como spam, isso não prejudica os e-mails que você escreve do seu endereço de sempre. E os registros que seu site e sua caixa de entrada usam ficam como estão.',
  'mailDomain.domainLabel': 'Domínio',
  'mailDomain.domainPlaceholder': 'mail.suaempresa.com.br',
  'mailDomain.localLabel': 'Endereço',
  'mailDomain.localPlaceholder': 'ola',
  'mailDomain.preview': 'Seus e-mails vão sair de {from}',
  'mailDomain.add': 'Adicionar domínio',

  'mailDomain.status.creating': 'Preparando',
  'mailDomain.status.pending': 'Aguardando o DNS',
  'mailDomain.status.verified': 'Pronto',
  'mailDomain.status.failed': 'Não encontrado',
  'mailDomain.status.broken': 'Não funciona',
  'mailDomain.status.removing': 'Removendo',

  'mailDomain.fromNow': 'Suas campanhas e automações saem de {from}.',
  'mailDomain.fromShared':
    'Até seu domínio ficar pronto, seus e-mails saem de {from}. As respostas continuam chegando a você.',
  'mailDomain.brokenText':
    'Seu domínio parou de funcionar, então seus e-mails saem de {from} por enquanto. Coloque de volta os registros marcados abaixo e toque em Verificar.',
  'mailDomain.confirmNote':
    'Os e-mails de confirmação, que as pessoas recebem quando se cadastram, sempre saem de {shared}.',
  'mailDomain.fromOwn': 'Campanhas e automações saem de {from}. Os e-mails de confirmação saem de {shared}.',

  'mailDomain.preparing': 'Estamos preparando os registros do seu domínio. Leva só um momento.',
  'mailDomain.stepsTitle': 'O que fazer',
  'mailDomain.step1':
    'Abra o site em que você cuida do seu domínio. Muitas vezes é onde você comprou o domínio, como Registro.br, GoDaddy, Cloudflare ou a hospedagem do seu site.',
  'mailDomain.step2': 'Encontre a página chamada DNS, Registros DNS ou Configurações de DNS.',
  'mailDomain.step3':
    'Adicione os {n} registros abaixo, um de cada vez. Cada registro é uma linha na página de DNS. Copie cada nome e cada valor exatamente como aparece.',
  'mailDomain.step4':
    'Volte aqui e toque em Verificar. Os registros podem levar alguns minutos, ou até um dia, para aparecer.',
  'mailDomain.hostHint':
    'Muitas páginas de DNS acrescentam {zone} ao nome sozinhas. Nesse caso, digite só o nome curto.',

  'mailDomain.provider.at': 'DNS do seu domínio: {name}',
  'mailDomain.provider.open': 'Abrir {name}',
  'mailDomain.provider.step1': 'Entre na sua conta {name} e vá para {path}.',
  'mailDomain.provider.step2':
    'Toque em {add} para criar um registro, que é uma linha na página de DNS. Escolha o tipo CNAME.',
  'mailDomain.provider.step2Plain':
    'Adicione um registro novo, que é uma linha na página de DNS. Escolha o tipo CNAME.',
  'mailDomain.provider.step3':
    'Copie o nome curto para {nameField} e o valor para {valueField}. Faça o mesmo com todos os {n} registros abaixo.',
  'mailDomain.provider.step3Plain':
    'Copie o nome curto para o campo do nome e o valor para o campo do valor. Faça o mesmo com todos os {n} registros abaixo.',
  'mailDomain.provider.noProxy':
    'Desligue a nuvem laranja, para que cada registro mostre DNS only. Senão, o Cloudflare esconde o registro.',
  'mailDomain.provider.step4': 'Volte aqui e toque em Verificar. Pode levar alguns minutos, ou até um dia.',
  'mailDomain.provider.usually':
    'Os menus mudam de vez em quando. Se uma palavra estiver diferente, procure por DNS.',

  'mailDomain.requiredTitle': 'Os {n} registros de que você precisa',
  'mailDomain.col.type': 'Tipo',
  'mailDomain.col.name': 'Nome',
  'mailDomain.col.short': 'Nome curto',
  'mailDomain.col.value': 'Valor',
  'mailDomain.col.priority': 'Prioridade',
  'mailDomain.copy': 'Copiar',
  'mailDomain.copied': 'Copiado',

  'mailDomain.rec.found': 'Encontrado',
  'mailDomain.rec.missing': 'Ainda não encontrado',
  'mailDomain.rec.wrong': 'Tem outro valor',
  'mailDomain.rec.extra': 'Há um registro a mais',
  'mailDomain.rec.doubled': 'Domínio repetido',
  'mailDomain.rec.unknown': 'Não deu para ver',
  'mailDomain.hint.doubled':
    'Sua página de DNS acrescentou {zone} ao nome mais uma vez. Exclua o registro e adicione de novo com o nome curto.',
  'mailDomain.hint.extraMx': 'Só pode haver um registro MX em {name}. Exclua os outros que estão lá.',
  'mailDomain.hint.extraSpf':
    'Só pode haver um registro que começa com v=spf1 em {name}. Exclua o outro que está lá.',
  'mailDomain.hint.wrong': 'Troque o valor pelo que aparece aqui.',

  'mailDomain.extraTitle': 'Opcional: {n} registros para um endereço de devolução no seu domínio',
  'mailDomain.extraTitle.one': 'Opcional: um registro para um endereço de devolução no seu domínio',
  'mailDomain.extraText':
    'Não é necessário para enviar. Com estes registros, os e-mails devolvidos voltam para {name}, no seu próprio domínio. Assim, os provedores de e-mail têm mais um sinal de que é você.',
  'mailDomain.extraActive': 'Seu endereço de devolução {name} funciona.',
  'mailDomain.extraStuck':
    'A Amazon ainda não encontra estes dois registros. Compare-os com os valores daqui e toque em Verificar.',

  'mailDomain.dmarcTitle': 'Adicione também: um registro DMARC',
  'mailDomain.dmarcText':
    'O Gmail e o Yahoo esperam um registro DMARC, e {domain} ainda não tem nenhum. Este só diz que o DMARC existe. Ele não muda nada na entrega dos seus e-mails.',
  'mailDomain.dmarcFound': 'Registro DMARC encontrado em {at}.',

  'mailDomain.check': 'Verificar',
  'mailDomain.checked': 'Última verificação: {time}',
  'mailDomain.progress': '{found} de {n} registros encontrados',
  'mailDomain.autoCheck':
    'O Brindlemark também verifica sozinho a cada 30 minutos e manda um e-mail para você quando o domínio estiver pronto.',

  'mailDomain.failedDkim':
    'A Amazon, que envia nossos e-mails, parou de procurar os três registros CNAME depois de três dias. Remova o domínio e adicione de novo. Você recebe registros novos para adicionar.',
  'mailDomain.blocker.dkim': 'Os três registros CNAME ainda não foram encontrados.',
  'mailDomain.blocker.mail_from': 'Os registros MX e TXT de {mailFrom} ainda não foram encontrados.',
  'mailDomain.blocker.association':
    'O Brindlemark ainda está configurando o domínio. Toque em Verificar daqui a um minuto.',
  'mailDomain.blocker.identity_missing':
    'O domínio não está na Amazon. Toque em Verificar para configurá-lo de novo. Você recebe registros novos.',
  'mailDomain.blocker.identity_taken': `Outra configuração na Amazon já usa este domínio, então o Brindlemark não mexe nele. Remova o domínio aqui e escreva para ${config.supportEmail}.`,
  'mailDomain.blocker.dns_removed': 'Os registros CNAME foram removidos do seu DNS.',
  'mailDomain.ready': 'Todos os registros estão certos.',

  'mailDomain.changeAddress': 'Mudar endereço',
  'mailDomain.saveAddress': 'Salvar endereço',
  'mailDomain.cancel': 'Cancelar',
  'mailDomain.remove': 'Remover domínio',
  'mailDomain.removeConfirm':
    'Remover {domain}? Seus e-mails voltam a sair de {shared}. Para usar o domínio mais tarde, você o adiciona de novo e recebe registros novos.',
  'mailDomain.removeAfter': 'Depois de remover, você pode excluir os registros do seu DNS.',
  'mailDomain.postmaster':
    'Dica: adicione seu domínio também ao Google Postmaster Tools. Lá você vê como o Gmail avalia os e-mails que você envia.',
  'mailDomain.postmasterLink': 'Abrir o Google Postmaster Tools',

  'mailDomain.send.title': 'Outra pessoa cuida do seu domínio?',
  'mailDomain.send.text':
    'Envie estes passos para a agência ou o colega que cuida do seu site. A pessoa recebe os registros e um guia curto, nada mais.',
  'mailDomain.send.label': 'E-mail da pessoa',
  'mailDomain.send.button': 'Enviar os passos',
  'mailDomain.send.sent': 'Enviado para {to}.',

  'mailDomain.err.domain_empty': 'Digite o domínio do qual você quer enviar, como mail.suaempresa.com.br.',
  'mailDomain.err.domain_email': 'Digite só o domínio, a parte depois do @.',
  'mailDomain.err.domain_invalid': 'Isso não parece um domínio. Escreva assim: mail.suaempresa.com.br.',
  'mailDomain.err.domain_too_long': 'Esse domínio é longo demais.',
  'mailDomain.err.domain_ip': 'Digite um nome de domínio, não um endereço IP.',
  'mailDomain.err.domain_free_mail':
    'Não dá para enviar de um serviço de e-mail gratuito como Gmail ou Outlook. Use um domínio que seja da sua empresa.',
  'mailDomain.err.domain_reserved':
    'Esse domínio não pode ser usado. Use um domínio que seja da sua empresa.',
  'mailDomain.err.local_empty': 'Digite a primeira parte do endereço, como ola ou novidades.',
  'mailDomain.err.local_invalid':
    'Use letras minúsculas sem acento, números, pontos, hifens ou sublinhados. Comece e termine com uma letra ou um número.',
  'mailDomain.err.local_reserved':
    'Esse endereço é reservado para sistemas de e-mail. Escolha outro, como ola ou novidades.',

  'mailDomain.err.taken': `Outro espaço de trabalho do Brindlemark já adicionou este domínio. Se ele for seu, escreva para ${config.supportEmail}.`,
  'mailDomain.err.one_domain':
    'Este espaço de trabalho já tem um domínio. Remova-o antes de adicionar outro.',
  'mailDomain.err.too_soon': 'Acabamos de verificar. Tente de novo em alguns segundos.',
  'mailDomain.err.unavailable': 'A Amazon não respondeu. Tente de novo em um minuto.',
  'mailDomain.err.rejected':
    'A Amazon não aceitou este domínio. Confira como ele está escrito e tente de novo.',
  'mailDomain.err.no_sender':
    'Salve primeiro o remetente acima. Depois você pode adicionar seu próprio domínio.',
  'mailDomain.err.not_enabled': 'O e-mail ainda não está ativado neste espaço de trabalho.',
  'mailDomain.err.not_found': 'Este espaço de trabalho ainda não tem um domínio. Recarregue a página.',
  'mailDomain.err.not_configured': 'O envio de e-mails ainda não está configurado no servidor.',
  'mailDomain.err.removing': 'Este domínio está sendo removido. Tente de novo em um minuto.',
  'mailDomain.err.released_recently':
    'Este domínio não ficou pronto a tempo. Você pode adicioná-lo de novo uma semana depois da remoção.',
  'mailDomain.err.steps_address': 'Digite o endereço de e-mail da pessoa que cuida do seu domínio.',
  'mailDomain.err.steps_limit': 'Você pode enviar os passos cinco vezes por dia. Tente de novo amanhã.',
  'mailDomain.err.steps_again': 'Os passos já foram enviados hoje para esse endereço.',
  'mailDomain.err.steps_not_now': 'Você pode enviar os passos enquanto o domínio espera pelos registros.',
}
