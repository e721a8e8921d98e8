/*
 * Works out what a given number of daily users would cost per month and shows the totals, the
 * saving and the items that cost money. The typed text is its only state: each render strips it to
 * a number, takes the consumption per person from the panel data and passes both to costeMensual.
 * The preset options write into that same text, so they and the field share one value.
 */
import { useState } from 'react'
import type { DatosPanel } from '../../../mantenimiento/metricas/datosPanel.ts'
import { ConEtiqueta, Entrada } from '../../../shell/kit/campos.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Opciones } from '../../../shell/kit/Opciones.tsx'
import { enCasa } from '../../casa.ts'
import {
  type ConsumoPersona,
  type CosteMensual,
  consumoPorPersona,
  costeMensual,
  ESCALA_PERSONAS,
  PRECIOS,
} from '../../cifras/costes.ts'
import { cifraCompacta, entero, formatoDolares, formatoPorPersona } from '../../cifras/formatos.ts'
import { Barras } from '../bloques/Barras.tsx'

/**
 * Larger entries are cut to this, and the field then shows the cut number.
 */
const MAYOR = 10_000_000

/** Se escribe cuánta gente vendría y se lee lo que costarían al mes los servicios alojados. */
export function CalculadoraGastos({ datos }: { datos: DatosPanel }) {
  const [escrito, setEscrito] = useState('500')
  // The field shows its own thousands separators, so non-digits are dropped before reading: '1.500
  // personas' gives 1500. Text without digits gives 0, not NaN, and the field then shows it as
  // typed, which lets it be emptied.
  const personas = Math.min(MAYOR, Number(escrito.replace(/\D/g, '')))
  const { consumo, medido } = consumoPorPersona(datos.proyeccion.porPersona)
  const coste = costeMensual(personas, consumo)
  return (
    <section className="grupo">
      <Etiqueta como="h3">Calculadora de gastos</Etiqueta>
      <ConEtiqueta etiqueta="¿Cuántas personas usan la app cada día?">
        <Entrada
          className="grande"
          inputMode="numeric"
          autoComplete="off"
          value={personas > 0 ? entero(personas) : escrito}
          onInput={({ currentTarget }) => setEscrito(currentTarget.value)}
        />
      </ConEtiqueta>
      <Opciones
        nombre="Personas al día"
        valor={personas}
        alElegir={cuantas => setEscrito(`${cuantas}`)}
        opciones={ESCALA_PERSONAS.map(valor => ({ valor, texto: cifraCompacta(valor) }))}
      />
      <Resultado {...coste} />
      {coste.gratisHoy ? (
        <p className="arriba">
          <span className="text-logro">✓</span> Con {cifraCompacta(personas)} personas al día todo cabe en lo
          gratuito.
        </p>
      ) : (
        <div className="arriba">
          <Barras items={partidasQueCuestan(coste)} />
        </div>
      )}
      <p className="nota arriba">
        {deDondeSale(consumo, medido)} Precios públicos verificados el {PRECIOS.fecha}.
      </p>
    </section>
  )
}

function Resultado({ gratisHoy, totalHoy, totalBarato, porPersonaHoy, porPersonaBarato }: CosteMensual) {
  // Going from 20 to 5 gives 75. The check avoids a division by zero, and a result of 0 or less
  // shows 'al mes' instead of a saving.
  const ahorro = totalHoy > 0 ? Math.round((1 - totalBarato / totalHoy) * 100) : 0
  // Compares what is read, not the raw amounts, so totals that differ by less than the format
  // shows count as equal.
  const sonLoMismo = formatoDolares(totalHoy) === formatoDolares(totalBarato)
  return (
    <dl className="resultado-gastos" aria-live="polite">
      <div>
        <dt className="nota">{enCasa ? 'Costaría, con servicios de fuera' : 'Como está hoy'}</dt>
        <dd>
          {gratisHoy ? 'Gratis' : formatoDolares(totalHoy)}{' '}
          <span className="nota">al mes · {formatoPorPersona(porPersonaHoy)} c/u</span>
        </dd>
      </div>
      {!(enCasa && sonLoMismo) && (
        <div>
          <dt className="nota">Lo más barato</dt>
          <dd>
            {totalBarato < 0.5 ? 'Gratis' : formatoDolares(totalBarato)}{' '}
            <span className="nota">
              {ahorro > 0 ? `${ahorro} % menos · ${formatoPorPersona(porPersonaBarato)} c/u` : 'al mes'}
            </span>
          </dd>
        </div>
      )}
    </dl>
  )
}

/**
 * An item stays if it reaches 0.5 today or in the cheap version, so 0.2 against 3 is kept. filter
 * returns a new array, so sort does not reorder partidas. The cheap price appears only when the
 * gap exceeds 0.5: 3 against 2.6 shows just the first.
 */
const partidasQueCuestan = ({ partidas }: CosteMensual) =>
  partidas
    .filter(({ hoy, barato }) => hoy >= 0.5 || barato >= 0.5)
    .sort((a, b) => b.hoy - a.hoy)
    .map(({ nombre, hoy, barato, nota }) => ({
      nombre,
      valor: hoy,
      nota,
      texto: (
        <>
          <b className="font-medio text-texto">{formatoDolares(hoy)}</b>
          {Math.abs(hoy - barato) > 0.5 && <span className="text-logro"> → {formatoDolares(barato)}</span>}
        </>
      ),
    }))

function deDondeSale({ lecturas, minutosVoz }: ConsumoPersona, medido: boolean): string {
  const cuanto = `${cifraCompacta(lecturas)} lecturas y ${Math.round(minutosVoz)} min de voz por persona al día`
  if (!medido) return `Aún sin días medidos: ${cuanto}, calculado del código. Se cambia solo por lo medido.`
  return `Con el consumo medido en ${enCasa ? 'este servidor' : 'los teléfonos'}: ${cuanto}.`
}
