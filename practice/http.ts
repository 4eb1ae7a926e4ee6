/*
 * Runs a small web server that reports maintenance, collects client errors and shows short pages.
 * The desk is shared with the caller, so a notice set there shows in the next status request, and
 * error reports pile up in its list. Other addresses get 404, and a body that can't be read gets
 * 400.
 */
import { createServer, type IncomingMessage, type Server } from 'node:http'

/** The text of a maintenance, in simplified and traditional Chinese. */
export interface Maintenance {
  content: string
  content_tc: string
}

interface Desk {
  maintenance: Maintenance | undefined
  reports: string[]
}

const LARGEST_BODY = 1 << 20

/** The web pages that the client links to. */
const pages: Record<string, string> = {
  '/agreement.html': '用户协议',
  '/privacy.html': '隐私政策',
  '/agreement_os.html': '用戶協議',
  '/privacy_os.html': '隱私政策',
  '/community.html': '玩家社区',
  '/guide.html': '游戏攻略',
  '/welfare.html': '福利中心',
}

/** Answers with the maintenance notice, receives error reports, and serves the pages that the client links to. */
export const httpService = (desk: Desk): Server =>
  createServer(async (request, response) => {
    response.setHeader('Access-Control-Allow-Origin', '*')
    response.setHeader('Access-Control-Allow-Headers', 'Content-Type')
    // Browsers send OPTIONS before a cross-origin JSON post and need the headers set above; this
    // reply has no body.
    if (request.method === 'OPTIONS') {
      response.writeHead(204).end()
      return
    }
    try {
      const page = pages[request.url ?? '']
      if (request.method === 'GET' && page) {
        response.setHeader('Content-Type', 'text/html; charset=utf-8')
        response.write(`<!doctype html><title>${page}</title><h1>${page}</h1><p>练习服务器没有这一页的正文。</p>`)
      } else if (request.method !== 'POST') response.writeHead(404)
      else if (request.url === '/getMaintainstatus') {
        await readJson(request)
        const { maintenance } = desk
        // The field msg is JSON inside JSON, so the reader has to parse twice. Without a notice,
        // spreading undefined adds nothing and only isMaintain 0 is sent.
        response.write(JSON.stringify({ msg: JSON.stringify({ isMaintain: maintenance ? 1 : 0, ...maintenance }) }))
      } else if (request.url === '/clientError/') {
        const { errorMsg } = await readJson(request)
        desk.reports.push(String(errorMsg))
      } else response.writeHead(404)
    } catch {
      response.writeHead(400)
    }
    response.end()
  })

async function readJson(request: IncomingMessage): Promise<Record<string, unknown>> {
  const pieces: Buffer[] = []
  let length = 0
  for await (const piece of request) {
    length += piece.length
    // Checking the length before keeping a piece means that at most 1,048,576 bytes are collected;
    // the error ends in a 400.
    if (length > LARGEST_BODY) throw new RangeError('body too large')
    pieces.push(piece)
  }
  return JSON.parse(Buffer.concat(pieces).toString())
}
