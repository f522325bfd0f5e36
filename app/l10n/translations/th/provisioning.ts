/*
 * Thai texts for giving a light its wifi details over Bluetooth or through its own hotspot. The
 * hotspot route has one text for a computer and one for a phone, both built from the same two
 * fields. The rest are labels, prompts for network and password, and the limits that hold without
 * wifi or an account.
 */
import type { provisioning as english } from '../../en/provisioning';

/**
 * Figures such as more than 5 seconds on the AP/STA button and 2.4 GHz wifi are part of the
 * wording, so they have to be kept alike across the languages by hand.
 */
export const provisioning: Partial<typeof english> = {
  apStaLongPressBluetoothMode:
    'กดปุ่ม “AP/STA” ของอุปกรณ์ค้างไว้นานกว่า 5 วินาทีจนไฟแสดงสถานะสีเขียวกะพริบ อุปกรณ์จะเข้าสู่สถานะตั้งค่าเครือข่าย (ผ่านบลูทูธ)',
  apStaShortPressApMode:
    'กดปุ่ม “AP/STA” ของอุปกรณ์สั้นๆ เมื่อไฟแสดงสถานะสีน้ำเงินติด อุปกรณ์จะเข้าสู่สถานะตั้งค่าเครือข่าย (ผ่าน AP)',
  chooseWifi: 'จะให้เชื่อมต่อกับ Wi-Fi ไหน',
  configureToCurrentNetwork: 'เชื่อมต่อกับเครือข่ายปัจจุบัน:',
  // Prefix ABC and password 1234 give “ABC_xxx” with 1234 in the brackets; the underscore and xxx
  // are fixed text and are not filled in.
  connectComputerToHotspot: ({ ssidPrefix, password }) =>
    `ใช้บลูทูธง่ายกว่า หากจะใช้ฮอตสปอต ให้เชื่อมต่อคอมพิวเตอร์ที่ใช้งาน Corvalo กับ Wi-Fi “${ssidPrefix}_xxx” (รหัสผ่านคือ ${password}) แล้วขั้นตอนนี้จะไปต่อเอง`,
  connected: 'เชื่อมต่อแล้ว',
  // Here the user has to come back to the app after joining, while the computer text goes on by
  // itself.
  connectPhoneWifiToHotspot: ({ ssidPrefix, password }) =>
    `โปรดเชื่อมต่อ Wi-Fi ของโทรศัพท์กับฮอตสปอตของอุปกรณ์ “${ssidPrefix}_xxx” (รหัสผ่านคือ ${password}) แล้วกลับมาที่ “Corvalo”`,
  connectToDeviceHotspot: 'เชื่อมต่อกับฮอตสปอตของอุปกรณ์',
  connectToHotspotFirst: 'โปรดเชื่อมต่อกับฮอตสปอตของอุปกรณ์ก่อน',
  deviceNetworkStatus: 'สถานะเครือข่ายของอุปกรณ์',
  deviceOnlySupports24GhzWifi: 'อุปกรณ์นี้รองรับเฉพาะ Wi-Fi 2.4 GHz',
  enterWifiPassword: 'ป้อนรหัสผ่าน Wi-Fi',
  exitWifiConfigurationConfirm: 'หากออกจากการตั้งค่า Wi-Fi คุณจะใช้ฟีเจอร์ออนไลน์ไม่ได้ แน่ใจไหมว่าต้องการออก',
  hotspotWithoutCable:
    'หากคอมพิวเตอร์เครื่องนั้นไม่ได้ต่อสาย LAN ให้เปิด Corvalo บนคอมพิวเตอร์เครื่องนั้นเพื่อทำขั้นตอนนี้',
  later: 'ภายหลัง',
  notConnected: 'ไม่ได้เชื่อมต่อ',
  notSignedInLocalControlOnly:
    'คุณยังไม่ได้เข้าสู่ระบบ หลังตั้งค่าแล้วจะควบคุมอุปกรณ์ได้ภายในเครือข่ายเดียวกันเท่านั้น ไม่ผ่านคลาวด์หรือผู้ช่วยเสียง',
  reconfigure: 'ตั้งค่าใหม่',
  setWifi: 'ตั้งค่า Wi-Fi',
  setUpOverBluetooth: 'ตั้งค่าผ่านบลูทูธ',
  setUpOverHotspot: 'ตั้งค่าผ่านฮอตสปอต',
  useBluetooth: 'ใช้บลูทูธ',
  useHotspot: 'ใช้ฮอตสปอต',
  wifi: 'Wi-Fi',
  wifiConfiguration: 'ตั้งค่า Wi-Fi',
  wifiConnectionFailed: 'เชื่อมต่อ Wi-Fi ไม่สำเร็จ',
  wifiNotJoinedHint: 'ตรวจสอบรหัสผ่านและดูว่าเราเตอร์อยู่ใกล้ แล้วลองอีกครั้ง',
  wifiNetwork: 'เครือข่าย Wi-Fi',
};
