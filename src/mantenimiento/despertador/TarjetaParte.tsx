/*
 * Shows the alarm clock's report on screen and lets the person copy it. One reading of the phone's
 * state gives both the report and the maker's advice, so the two agree; usarCarga holds the result
 * and repetir asks for it again. Where hayDespertador says no, nothing is drawn.
 */
import { useState } from 'react'
import { estadoDespertador, hayDespertador } from '../../rutina/alarmas/despertador.ts'
import { consejoDeFabricante } from '../../rutina/telefono/consejo.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { copiar } from '../../shell/compartir/compartir.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { parteDelDespertador } from './parte.ts'

const SE_DICE_MS = 2500

/**
 * An empty state goes through as it is, so valor stays empty and the copy button disabled. The
 * report keeps the alarm names, its default, because it is the person who copies it.
 */
async function leer() {
  const estado = await estadoDespertador()
  return estado && { parte: parteDelDespertador(estado), consejo: consejoDeFabricante(estado.fabricante) }
}

/** Por qué no sonó una alarma, para copiarlo y mandarlo. */
export function TarjetaParte() {
  const { valor, repetir } = usarCarga(leer, [])
  const [copiado, setCopiado] = useState(false)
  // Comes after the hooks because React needs them called in the same order on each render.
  if (!hayDespertador()) return null

  async function alCopiar() {
    // Only a copy that did not fail may say «Copiado».
    if (!valor || (await copiar(valor.parte)) === 'fallo') return
    setCopiado(true)
    setTimeout(() => setCopiado(false), SE_DICE_MS)
  }

  return (
    <section className="arriba">
      <Etiqueta como="h3">parte del despertador</Etiqueta>
      <p>
        Si una alarma no suena, esto dice por qué. Cópialo y mándalo: lleva lo que el móvil sabe de sus
        propias alarmas, incluido qué llegó a sonar de verdad.
      </p>
      {valor?.consejo && (
        <div className="arriba">
          <Etiqueta>tu móvil en concreto</Etiqueta>
          <p>{valor.consejo}</p>
          <p className="nota mt-2">
            Esto no lo puede hacer ninguna aplicación por ti: es un ajuste del fabricante, fuera de lo que
            Android deja tocar.
          </p>
        </div>
      )}
      <pre className="nota arriba max-h-[40dvh] overflow-auto font-mono whitespace-pre">
        {valor?.parte ?? 'Leyendo…'}
      </pre>
      <div className="my-4 flex flex-wrap gap-3">
        <Boton deshabilitado={!valor} onClick={alCopiar}>
          {copiado ? 'Copiado ✓' : 'Copiar el parte'}
        </Boton>
        <Boton variante="fantasma" onClick={repetir}>
          Volver a leer
        </Boton>
      </div>
      <Anuncio>{copiado && 'Copiado'}</Anuncio>
    </section>
  )
}
