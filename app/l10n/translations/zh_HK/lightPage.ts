/*
 * Supplies Hong Kong Chinese wording for a light's page: how it is connected, why it can't be
 * reached, and the handling of groups. The two troubleshooting texts carry their numbered steps in
 * a single string, separated by line breaks that the view has to keep.
 */
import type { LightPageTexts } from '../../en/lightPage';

export const lightPage: Partial<LightPageTexts> = {
  accountHearsLater: '您的帳戶中還沒有這盞燈。雲端一有回應，App 就會加入。',
  connectedOverInternet: '已透過互聯網連線',
  connectedOverMesh: '已透過 Mesh 網絡連線',
  // The phone is inserted as given, after a fixed lead-in.
  deviceInUseHint: (phone) => `另一部手機正在使用它：${phone}。等它空出來，您就能使用。`,
  addGroup: '新增分組',
  brake: '剎車',
  groupName: '分組名稱',
  noGroupsTitle: '沒有分組',
  onlyAddUpToTenGroups: '最多只能新增 10 個分組！',
  renameGroup: '重新命名分組',
  setEffectOnTriggerSignal: '設定收到觸發訊號時的燈光效果',
  turnOnAllChannelsInGroupFirst: '請先開啟分組中的所有通道！',
  // Square brackets set the name off from the question: “Room” appears as “[Room]”.
  wantToRemoveGroup: (groupName) => `要移除分組 [${groupName}] 嗎？`,
  plasma: '等離子',
  cantJoinMesh: (name) => `${name} 無法加入您的 Mesh 網絡`,
  cloudConnectionLostTips:
    '雲端連線已中斷：\n1. 檢查網絡是否正常\n2. 確認裝置離 Wi-Fi 熱點不會太遠\n3. 試著將裝置更新到最新版本\n4. 試著重新啟動裝置\n5. 試著重新設定網絡',
  controllerNotBoundToAccount:
    '此控制器未綁定您的帳戶。若要使用雲端或語音助手控制，請重新設定裝置的網絡',
  deviceNotConnectedToNetworkYet: '裝置尚未連上網絡',
  failedToConnectToWifiTips:
    '無法連上 Wi-Fi：\n1. 確認裝置離 Wi-Fi 熱點不會太遠\n2. 確認路由器的裝置數量未達上限\n3. 確認路由器沒有封鎖此裝置\n4. 確認裝置的電力充足\n5. 試著將裝置更新到最新版本\n6. 試著重新啟動裝置\n7. 試著重新設定網絡',
  notSignedInCloudControlUnavailable: '您尚未登入，無法使用雲端和語音助手控制',
  motor: '摩打',
  removedElsewhereHint: '另一部手機已將它從您的帳戶中移除。',
};
