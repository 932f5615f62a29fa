import type {ServerResponse} from 'node:http';

export type PushMessage = {title: string; data: Record<string, string>};

/** Stands in for the service that brings messages to phones, as far as browsers are phones. */
export type PushService = {
  send: (deviceToken: string, message: PushMessage) => void;
  /** Keeps the response open and writes the phone's messages into it, waiting ones first. */
  connect: (deviceToken: string, response: ServerResponse) => void;
  /** Phones connect again by themselves. */
  disconnectAll: () => void;
};

/** More than a phone that was switched off for long would want to see. */
const MAX_WAITING = 20;

export function createPushService(): PushService {
  const connections = new Map<string, Set<ServerResponse>>();
  const waiting = new Map<string, PushMessage[]>();
  const write = (response: ServerResponse, message: PushMessage) =>
    response.write(`data: ${JSON.stringify(message)}\n\n`);

  return {
    send(deviceToken, message) {
      const phones = connections.get(deviceToken);
      if (phones?.size) for (const phone of phones) write(phone, message);
      else {
        const messages = [...(waiting.get(deviceToken) ?? []), message];
        waiting.set(deviceToken, messages.slice(-MAX_WAITING));
      }
    },
    connect(deviceToken, response) {
      response.writeHead(200, {'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store'});
      response.flushHeaders();
      for (const message of waiting.get(deviceToken) ?? []) write(response, message);
      waiting.delete(deviceToken);
      const phones = connections.get(deviceToken) ?? new Set();
      connections.set(deviceToken, phones.add(response));
      response.on('close', () => phones.delete(response));
    },
    disconnectAll() {
      for (const phones of connections.values()) for (const phone of phones) phone.end();
    },
  };
}
