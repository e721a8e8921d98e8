const SIGNO =
  /^(\p{Extended_Pictographic}[\u{1F3FB}-\u{1F3FF}]?(?:\uFE0F?\u200D\p{Extended_Pictographic})*)\uFE0F?\s*/u

/** Aparta el emoji que abre un título, para ponerlo en el margen y en tinta: «🕯️ invitados» → «🕯», «invitados». */
export function apartarSigno(titulo: string): [signo: string, texto: string] {
  const signo = SIGNO.exec(titulo)
  return signo ? [signo[1], titulo.slice(signo[0].length)] : ['', titulo]
}
