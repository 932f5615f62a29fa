import {useEffect, useState} from 'react';
import {useStore} from 'zustand';
import {createConversation} from './conversation';

/** The screen's chat. It belongs to one account and ends with it, as with the screen. */
export function useAssistantChat(accountId: string | null) {
  const [conversation] = useState(createConversation);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another account means a new chat
  useEffect(() => conversation.clear, [conversation, accountId]);
  const {store, ask, stop, clear} = conversation;
  return {...useStore(store), ask, stop, clear};
}
