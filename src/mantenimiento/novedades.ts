/** Lo nuevo de una versión, para quien lo lee: lo de moderar sólo lo ven quienes moderan. */
export function novedadesPara(novedades: string[], modera: boolean): string[] {
  return novedades
    .filter(linea => modera || !/^\s*(🔒|panel(?![\p{L}\d_]))/iu.test(linea))
    .map(linea => linea.replace(/^\s*🔒\s*/u, ''))
}
