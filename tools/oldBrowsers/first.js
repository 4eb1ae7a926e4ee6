// The first script of the shipped page. It speaks to the player as long as the client's own script can't: when the
// browser cannot read that, or has not got it. So it keeps to the syntax of 2009; the build fills in STAND_INS.
// biome-ignore-all lint/complexity/useArrowFunction: such browsers know no other functions
// biome-ignore-all lint/complexity/useOptionalChain: nor this
// biome-ignore-all lint/complexity/useLiteralKeys: nor a keyword behind a dot
;(function () {
  var launch = document.getElementById('launch')

  function tell(simplified, traditional) {
    var isTraditional = /tw|hk|mo|hant/i.test(navigator.language || '')
    launch.style.cssText =
      'top: 0; left: 0; width: 100%; height: 100%; box-sizing: border-box; padding: 0 12%;' +
      'font: bold 20px/1.6 sans-serif; letter-spacing: 0; text-align: center; word-break: keep-all'
    launch.innerHTML = isTraditional ? traditional : simplified
  }

  var isTooOld = false
  function refuse() {
    isTooOld = true
    tell('浏览器版本太旧，无法打开游戏，请更新系统或浏览器', '瀏覽器版本太舊，無法開啟遊戲，請更新系統或瀏覽器')
  }

  if (!('noModule' in document.createElement('script'))) {
    refuse()
    return
  }
  // the error of a script that the browser cannot read arrives here; once the client runs, it deals with errors itself
  window.addEventListener('error', function (event) {
    if (!window['winConfig'] && /SyntaxError/.test(event.message)) refuse()
  })
  // by then the client runs, unless a script of it could not be had
  window.addEventListener('load', function () {
    if (window['winConfig'] || isTooOld) return
    tell('网络异常，请点击屏幕重新连接', '網路異常，請點擊螢幕重新連線')
    launch.onclick = function () {
      location.reload()
    }
  })
  // a script that is written into the page runs before the client
  if (!Array.prototype['with']) document.write('<script src="STAND_INS"></' + 'script>')
})()
