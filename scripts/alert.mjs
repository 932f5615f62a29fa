// Plays the staff towards the newest open alert of the running local backend.

const STEPS = {
  ask: 'Asked the student whether they are safe',
  send: 'Sent a responder',
  'on-way': 'The responder is on the way',
  arrive: 'The responder has arrived',
  close: 'Closed the alert',
};

const PROBLEMS = {'no-open-alert': 'There is no open alert. Raise one in the app first.'};

const step = process.argv[2];
const address = `http://localhost:${process.env.PORT ?? 8080}/test/alerts`;

if (!Object.hasOwn(STEPS, step ?? '')) {
  const lines = Object.entries(STEPS).map(([name, does]) => `  ${name.padEnd(8)}${does}`);
  console.log(`npm run alert -- STEP\n\n${lines.join('\n')}`);
  process.exit(step ? 1 : 0);
}

try {
  const response = await fetch(`${address}/${step}`, {method: 'POST'});
  const answer = await response.json();
  if (!response.ok) throw new Error(PROBLEMS[answer.error] ?? `The backend said ${answer.error}.`);
  console.log(`${STEPS[step]}: ${answer.urgency} alert of ${answer.raisedAt}, ${answer.floorId}.`);
} catch (error) {
  const isUnreachable = error.cause !== undefined;
  console.error(
    isUnreachable ? `Nothing answers at ${address}. Start it: npm start` : error.message,
  );
  process.exit(1);
}
