export interface FriendRoom {
  id: number
}
