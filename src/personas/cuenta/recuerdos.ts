/**
 * Lo que este aparato recuerda de quien está dentro, para enseñarlo sin esperar a la red. Se borra al salir de la cuenta:
 * lo nuevo que se recuerde de alguien lleva aquí su clave.
 */
export const RECUERDOS = {
  muro: 'pradelo.muro.guardado',
  sitios: 'pradelo.juntos.sitios',
  rachas: 'pradelo.rachas.comunidades',
}
