/**
 * Con qué servicios habla esta copia de la aplicación. La misma compilación sirve para todos: los valores
 * van en la etiqueta `configuracion` de index.html, y vacía significa «el servidor que me entregó la página».
 */
export interface Configuracion {
  /** Proyecto de Firebase; sin él, la base y las cuentas son las del propio servidor. */
  firebase?: {
    apiKey: string
    authDomain: string
    projectId: string
    storageBucket: string
    messagingSenderId: string
    appId: string
  }
  /** Dirección del emulador de Google (`127.0.0.1:8080`), para probar contra él. */
  emulador?: string
  /** Origen por defecto del portero, sin barra final. */
  anfitrion: string
  /** Dominio cuyos subdominios se aceptan como portero en comunidad.json. */
  dominioPortero?: string
  /** Sitio público del producto, donde vive comunidad.json. */
  sitio: string
  /** Carpeta con los vídeos que acompañan a los juegos, sin barra final. Sin ella no se ofrecen. */
  videos?: string
  /** Los vídeos tutoriales que hay en `publico/tutorial`, con su versión: los cuenta la compilación. */
  tutoriales?: Record<string, string>
  /** Su dominio, si en él «/» enseña la presentación a quien no tiene Pradelo instalada. */
  dominio?: string
  /** El lema del producto: dos palabras en minúsculas. */
  lema: string
  /** Clave pública con la que se comprueba el código que el teléfono se baja: la da herramientas/publicar.ts. */
  claveDeVersiones?: string
  /** La página de Pradelo en la tienda de Android. */
  fichaPlay?: string
  /** La prueba cerrada de la tienda, mientras dura: su página en la consola y cuándo empezó, como «2026-10-18T04:41-04:00». */
  pruebaPlay?: { consola: string; desde: string }
  /** Quién, además del dueño, ve en las salas una franja que sigue a quien lee: su uid. */
  sigueLectura?: string
  /** Cuenta del producto en las redes, con su arroba: firma lo que se comparte. */
  redes?: string
  /** Quién fundó Pradelo, como se lee en «Acerca de». */
  fundador?: string
  /** Sus páginas públicas: «Acerca de» lleva a ellas. */
  perfiles?: { nombre: string; signo: string; enlace: string }[]
}

export const configuracion: Configuracion = {
  anfitrion: location.origin,
  sitio: location.origin,
  lema: 'disciplina espiritual',
  ...JSON.parse(document.getElementById('configuracion')?.textContent || '{}'),
}
