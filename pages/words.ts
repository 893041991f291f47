/**
 * What the launcher says, in the languages of the pages that are not in its own. The pages bring these words, because some are needed before
 * any file is loaded, or because none can be loaded.
 */
export const launcherWords: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  en: {
    加载中: 'Loading',
    '加载失败，点击重试': 'Loading failed. Try again',
    '游戏需要WebGL，但浏览器未提供。请重启浏览器，或换用其他浏览器。':
      'The game needs WebGL, which is missing here. Please restart the browser, or use another one.',
    '资源加载失败,请检查网络,点击重新下载!': 'The game could not be loaded. Please check your network and try again.',
    '分包加载失败,请检查网络,点击重新下载!': 'A part of the game could not be loaded. Please check your network and try again.',
    '皮肤加载失败: {0}': 'The windows could not be loaded: {0}',
    'resource_loader.json未配置': 'The settings name no resource_loader.json',
    'xiaoyouxicfg.json错误!': 'xiaoyouxicfg.json cannot be used!',
    BitSet设置位数超过最大限制: 'A flag has too high a number',
    未实现渠道: 'The game does not know this host',
    SDK初始化失败: 'The channel could not be started',
    账服resp参数为空: 'The account service has sent no account',
    '哎...验证出错了({0})...': 'Sorry, the payment could not be checked ({0})',
    星辉大区: 'All servers',
    '{0}月{1}日  {2}:{3}': '{0}-{1}  {2}:{3}',
  },
};
