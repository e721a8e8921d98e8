export function Aplicacion() {
  return (
    <div className="pantalla">
      <main className="pagina">
        <h1 className="titulo">Hoy</h1>
        <button type="button" className="boton fuerte ancho">
          Cumplido
        </button>
      </main>
    </div>
  )
}
