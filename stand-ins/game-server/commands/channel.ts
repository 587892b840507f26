import { asStacks, type Call } from '../Call';
import type { Commands } from '../Commands';
import { memberOf, rowOf } from '../params';

declare module '../../../src/net/Protocol' {
  interface AccountRecords {
    channelRewards: { obtainedModuleIds: string[] };
  }
}

/** Once for each account. The server cannot see what was done in the host, and takes the client's word. */
function claim(call: Call, asked: unknown, moduleId: string): void {
  memberOf(asked, { moduleId });
  call.demandOwnRole();
  const { obtainedModuleIds } = call.accountRecord('channelRewards', { obtainedModuleIds: [] });
  call.claimOnce(obtainedModuleIds, moduleId, asStacks(rowOf('channel_module_db', moduleId).rewards));
}

export const channelCommands: Commands = {
  obtain_sidebar_reward: (call, param) => claim(call, param.module_id, 'launch_reward'),
  obtain_add_desktop_reward: (call, param) => claim(call, param.module_id, 'shortcut'),
};
