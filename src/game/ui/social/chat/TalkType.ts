/** The data of the event `talkLinesArrived`, and the keys of the chat's red dots. */
export const TalkType = { world: 1, private: 5, crossServer: 20, crossServerList: 100 } as const;
