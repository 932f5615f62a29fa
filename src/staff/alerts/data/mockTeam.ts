/** The staff of the built-in alerts. */
export const MOCK_TEAM = [
  {
    id: 'responder-1',
    name: 'A. Villar',
    initials: 'AV',
    email: 'a.villar@brookvane.test',
    role: 'Responder',
  },
  {
    id: 'responder-2',
    name: 'K. Osei',
    initials: 'KO',
    email: 'k.osei@brookvane.test',
    role: 'Responder',
  },
  {
    id: 'responder-3',
    name: 'N. Haddad',
    initials: 'NH',
    email: 'n.haddad@brookvane.test',
    role: 'Responder',
  },
];

export const MOCK_RESPONDERS = MOCK_TEAM.filter(({role}) => role === 'Responder');
