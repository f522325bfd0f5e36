import type { provisioning as english } from '../../en/provisioning';

export const provisioning: typeof english = {
  apStaLongPressBluetoothMode:
    'กดปุ่ม “AP/STA” ของอุปกรณ์ค้างไว้นานกว่า 5 วินาทีจนไฟแสดงสถานะสีเขียวกะพริบ อุปกรณ์จะเข้าสู่สถานะตั้งค่าเครือข่าย (ผ่านบลูทูธ)',
  apStaShortPressApMode:
    'กดปุ่ม “AP/STA” ของอุปกรณ์สั้นๆ เมื่อไฟแสดงสถานะสีน้ำเงินติด อุปกรณ์จะเข้าสู่สถานะตั้งค่าเครือข่าย (ผ่าน AP)',
  chooseWifi: 'จะให้เชื่อมต่อกับ Wi-Fi ไหน',
  cloudConnection: 'การเชื่อมต่อคลาวด์',
  cloudConnectionAvailable: 'เชื่อมต่อคลาวด์ได้',
  cloudConnectionLostTips:
    'ขาดการเชื่อมต่อคลาวด์:\n1. ตรวจสอบว่าเครือข่ายใช้งานได้\n2. ตรวจสอบว่าอุปกรณ์ไม่อยู่ไกลจากฮอตสปอต Wi-Fi เกินไป\n3. ลองอัปเดตอุปกรณ์เป็นเวอร์ชันล่าสุด\n4. ลองรีสตาร์ทอุปกรณ์\n5. ลองตั้งค่าเครือข่ายใหม่',
  configureToCurrentNetwork: 'เชื่อมต่อกับเครือข่ายปัจจุบัน:',
  connected: 'เชื่อมต่อแล้ว',
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `โปรดเชื่อมต่อ Wi-Fi ของโทรศัพท์กับฮอตสปอตของอุปกรณ์ “${ssidPrefix}_xxx” (รหัสผ่านคือ ${password}) แล้วกลับมาที่ “Corvalo”`,
  connectToDeviceHotspot: 'เชื่อมต่อกับฮอตสปอตของอุปกรณ์',
  connectToHotspotFirst: 'โปรดเชื่อมต่อกับฮอตสปอตของอุปกรณ์ก่อน',
  controllerNotBoundToAccount:
    'ตัวควบคุมนี้ไม่ได้ผูกกับบัญชีของคุณ หากต้องการควบคุมผ่านคลาวด์หรือผู้ช่วยเสียง โปรดตั้งค่าเครือข่ายของอุปกรณ์ใหม่',
  deviceConnectedToCloud: 'อุปกรณ์เชื่อมต่อกับคลาวด์แล้ว',
  deviceNetworkStatus: 'สถานะเครือข่ายของอุปกรณ์',
  deviceNotConnectedToNetworkYet: 'อุปกรณ์ยังไม่ได้เชื่อมต่อกับเครือข่าย',
  deviceOnlySupports24GhzWifi: 'อุปกรณ์นี้รองรับเฉพาะ Wi-Fi 2.4 GHz',
  enterWifiPassword: 'ป้อนรหัสผ่าน Wi-Fi',
  exitWifiConfigurationConfirm: 'หากออกจากการตั้งค่า Wi-Fi คุณจะใช้ฟีเจอร์ออนไลน์ไม่ได้ แน่ใจไหมว่าต้องการออก',
  failedToConnectToWifiTips:
    'เชื่อมต่อ Wi-Fi ไม่สำเร็จ:\n1. ตรวจสอบว่าอุปกรณ์ไม่อยู่ไกลจากฮอตสปอต Wi-Fi เกินไป\n2. ตรวจสอบว่าเราเตอร์ยังรับอุปกรณ์เพิ่มได้\n3. ตรวจสอบว่าเราเตอร์ไม่ได้บล็อกอุปกรณ์\n4. ตรวจสอบว่าอุปกรณ์มีไฟเลี้ยงเพียงพอ\n5. ลองอัปเดตอุปกรณ์เป็นเวอร์ชันล่าสุด\n6. ลองรีสตาร์ทอุปกรณ์\n7. ลองตั้งค่าเครือข่ายใหม่',
  later: 'ภายหลัง',
  notConnected: 'ไม่ได้เชื่อมต่อ',
  notSignedInCloudControlUnavailable: 'คุณยังไม่ได้เข้าสู่ระบบ จึงควบคุมผ่านคลาวด์และผู้ช่วยเสียงไม่ได้',
  notSignedInLocalControlOnly:
    'คุณยังไม่ได้เข้าสู่ระบบ หลังตั้งค่าแล้วจะควบคุมอุปกรณ์ได้ภายในเครือข่ายเดียวกันเท่านั้น ไม่ผ่านคลาวด์หรือผู้ช่วยเสียง',
  reconfigure: 'ตั้งค่าใหม่',
  setWifi: 'ตั้งค่า Wi-Fi',
  setUpOverBluetooth: 'ตั้งค่าผ่านบลูทูธ',
  setUpOverHotspot: 'ตั้งค่าผ่านฮอตสปอต',
  successfullyConnectedToWifi: (ssid) => `เชื่อมต่อ Wi-Fi แล้ว: ${ssid}`,
  useBluetooth: 'ใช้บลูทูธ',
  useHotspot: 'ใช้ฮอตสปอต',
  wifiConfiguration: 'ตั้งค่า Wi-Fi',
  wifiConnected: 'เชื่อมต่อ Wi-Fi แล้ว',
  wifiConnectionFailed: 'เชื่อมต่อ Wi-Fi ไม่สำเร็จ',
  wifiNotConnected: 'ไม่ได้เชื่อมต่อ Wi-Fi',
  wifiNotJoinedHint: 'ตรวจสอบรหัสผ่านและดูว่าเราเตอร์อยู่ใกล้ แล้วลองอีกครั้ง',
  wifiNetwork: 'เครือข่าย Wi-Fi',
};
