import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {accountEndpoints} from './accounts/accountEndpoints';
import {alertEndpoints} from './alerts/alertEndpoints';
import {autoCloseEndpoints, closeOldAlerts} from './alerts/autoClose';
import {staffAlertEndpoints} from './alerts/staffAlertEndpoints';
import {createArchive} from './archive';
import {assistantEndpoints} from './assistant/assistantEndpoints';
import {answerCall, receiveCall} from './calls';
import type {Answer, Endpoint} from './endpoint';
import {recordRequest, withFaults} from './faults';
import {floorPlanEndpoints} from './floor-plans/floorPlanEndpoints';
import {radioMapConsoleEndpoints} from './radio-maps/radioMapConsoleEndpoints';
import {radioMapEndpoints} from './radio-maps/radioMapEndpoints';
import {createState, type State} from './state';
import {statisticsEndpoints} from './statistics/statisticsEndpoints';
import {inviteEndpoints} from './team/inviteEndpoints';
import {teamEndpoints} from './team/teamEndpoints';
import {testControls} from './testControls';
import {serveWebFile} from './webFiles';

/** Every call of the API: one table a feature. */
export const API: readonly Endpoint[] = [
  ...accountEndpoints,
  ...alertEndpoints,
  ...assistantEndpoints,
  ...autoCloseEndpoints,
  ...floorPlanEndpoints,
  ...inviteEndpoints,
  ...radioMapConsoleEndpoints,
  ...radioMapEndpoints,
  ...staffAlertEndpoints,
  ...statisticsEndpoints,
  ...teamEndpoints,
];

export type ServerOptions = {
  /** 0, the default, picks a free port. */
  port?: number;
  /** Without it, other devices on the network reach the server too. */
  host?: string;
  /** The folder with the built web app. */
  webRoot?: string;
  /** In place of `webRoot`: answers everything that isn't the API's. */
  serveWeb?: (request: IncomingMessage, response: ServerResponse) => void | Promise<void>;
  /** Opens /test/… to callers on this machine. */
  hasTestControls?: boolean;
  /** The folder for what outlives a restart; without it, nothing does. */
  archiveFolder?: string;
  log?: (line: string) => void;
};

export type RunningServer = {
  port: number;
  state: State;
  http: Server;
  close: () => Promise<void>;
};

export async function startServer(options: ServerOptions = {}): Promise<RunningServer> {
  const {archiveFolder} = options;
  const state = createState(options.log, archiveFolder ? createArchive(archiveFolder) : undefined);
  const http = createServer((request, response) => {
    answer(options, state, request, response).catch(error => {
      // A caller that went away mid-request is no fault of ours.
      if (!request.destroyed) state.log(`${request.method} ${request.url} failed: ${error}`);
      response.destroy();
    });
  });
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject);
    http.listen(options.port ?? 0, options.host, resolve);
  });
  return {
    port: (http.address() as AddressInfo).port,
    state,
    http,
    close: () =>
      new Promise(resolve => {
        http.close(() => resolve());
        http.closeAllConnections();
      }),
  };
}

async function answer(
  {webRoot, serveWeb, hasTestControls}: ServerOptions,
  state: State,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const path = (request.url ?? '/').split('?')[0];
  if (path.startsWith('/api/')) {
    const call = await receiveCall(request, path.slice('/api'.length));
    recordRequest(state, call);
    closeOldAlerts(state);
    send(response, await withFaults(state, call, () => answerCall(API, state, call)));
  } else if (path.startsWith('/push/')) {
    state.push.connect(path.slice('/push/'.length), response);
  } else if (path.startsWith('/test/') && hasTestControls && isFromThisMachine(request)) {
    send(response, await answerCall(testControls, state, await receiveCall(request, path)));
  } else if (serveWeb) await serveWeb(request, response);
  else if (webRoot) await serveWebFile(webRoot, request, response);
  else send(response, {status: 404, body: {error: 'not-found'}});
}

function send(response: ServerResponse, answer: Answer | null) {
  if (answer === null) {
    response.destroy();
    return;
  }
  const text = answer.text ?? JSON.stringify(answer.body ?? {});
  response.writeHead(answer.status, {
    'Content-Type': 'application/json',
    'Cache-Control': 'no-store',
  });
  response.end(text);
}

const isFromThisMachine = (request: IncomingMessage) =>
  /^(::1|(::ffff:)?127\.)/.test(request.socket.remoteAddress ?? '');
