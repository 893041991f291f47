/** What the event of new talk lines brings along, and what the chat's red dots are kept by. */
export const TalkType = { world: 1, private: 5, crossServer: 20, crossServerList: 100 } as const;
