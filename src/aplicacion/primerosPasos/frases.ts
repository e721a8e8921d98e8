import { huboSesion } from '../../nube/sesion.ts'

/** Lo que se le dice igual a quien contesta en Hoy y a quien llega por el enlace de un amigo. */

/** Quien llega no abre su micrófono: levanta la mano, y quien dirige le da la palabra. */
export const comoSeEntra = () =>
  `Entras ${huboSesion() ? '' : 'con tu cuenta '}a escuchar; hablas si te dan la palabra.`

/** En un navegador, con la pantalla apagada no suena: de noche Hoy ofrece «Dejarla velando». */
export const AL_ACOSTARTE = 'Al acostarte, aquí te digo cómo dejarla así.'
