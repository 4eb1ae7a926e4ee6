// The first script of the shipped page. Browsers that cannot read the client's own script read this one, so it keeps to
// the syntax of 2009; the build fills in STAND_INS.
// biome-ignore-all lint/complexity/useArrowFunction: such browsers know no other functions
// biome-ignore-all lint/complexity/useOptionalChain: nor this
// biome-ignore-all lint/complexity/useLiteralKeys: nor a keyword behind a dot
;(function () {
  function tell() {
    var isTraditional = /tw|hk|mo|hant/i.test(navigator.language || '')
    var launch = document.getElementById('launch')
    launch.style.cssText =
      'top: 0; left: 0; width: 100%; height: 100%; box-sizing: border-box; padding: 0 12%;' +
      'font: bold 20px/1.6 sans-serif; letter-spacing: 0; text-align: center; word-break: keep-all'
    launch.innerHTML = isTraditional
      ? '瀏覽器版本太舊，無法開啟遊戲，請更新系統或瀏覽器'
      : '浏览器版本太旧，无法打开游戏，请更新系统或浏览器'
  }

  if (!('noModule' in document.createElement('script'))) {
    tell()
    return
  }
  // the error of a script that the browser cannot read arrives here; once the client runs, it deals with errors itself
  window.addEventListener('error', function (event) {
    if (!window['winConfig'] && /SyntaxError/.test(event.message)) tell()
  })
  // a script that is written into the page runs before the client
  if (!Array.prototype['with']) document.write('<script src="STAND_INS"></' + 'script>')
})()
